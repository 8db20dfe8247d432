import { GlobalConfig } from './GlobalConfig';
import { SystemInfoManageer } from './SystemInfoManageer';

const PRIVATE_HOSTS = [
  /^(.+\.)?localhost$/,
  /\.(local|internal)$/,
  /^(127|10)(\.\d+){3}$/,
  /^(192\.168|172\.(1[6-9]|2\d|3[01]))(\.\d+){2}$/,
  /^\[(::1|f[cd][\da-f]{2}:.*)\]$/,
];

/** Whether that host name is of this machine or of a private network. */
export const isPrivateHost = (name: string): boolean => PRIVATE_HOSTS.some((pattern) => pattern.test(name));

/**
 * Whether keys that help to try the game out are bound. Players never have them: not on a mirror either, which
 * lies outside the game's domain just as the internal network does.
 */
export const hasDebugKeys = (): boolean =>
  GlobalConfig.isInnerNet && isPrivateHost(location.hostname) && SystemInfoManageer.debugMode;
