/*
 * Trades proof of an earlier sign-in for a token from `world.sessions`, the sessions that
 * `forPlayer` checks when a player orders. The test and developer routes depend on
 * `world.isInternal`.
 */
import type { Login } from '#proto/services';
import type { Routes } from '../core/routes';
import { settings } from '../core/settings';
import type { World } from '../core/World';
import { accountSessions, refuse } from './accounts';
import { channelSessions } from './aggregator';

/**
 * An id of 0 or NaN opens no session and gives an empty reply without a body.
 */
const logIn = (world: World, uid: number): Login =>
  uid ? { body: { uid, token: world.sessions.open(uid) } } : {};

/** Exchanges the token of an account or a channel (a shop) for one that the game server accepts. */
export const loginRoutes: Routes = {
  '/login/velmora': (world, { sid = '' }) => logIn(world, accountSessions.uidOf(sid)),
  '/login/aggregator/': (world, { userID, token = '' }) => {
    const uid = channelSessions.uidOf(token);
    // The token decides who the player is; the `userID` sent must match it exactly as text, so
    // "07" fails for player 7.
    return logIn(world, String(uid) === userID ? uid : 0);
  },
  '/login/test': (world, { account }) => logIn(world, world.isInternal ? Number(account) : 0),
  '/login/developer': (world) =>
    world.isInternal
      ? { result: 0, data: { gateways: settings.developerGateways, token: settings.developerToken } }
      : refuse('这里不是内部服务器'),
};
