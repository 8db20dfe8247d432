export class SystemInfoManageer {
  /** Set from clientConfig.json when the client starts. */
  static debugMode = true;
}
