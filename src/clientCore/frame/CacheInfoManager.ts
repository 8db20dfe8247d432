/** Nothing is cached here so far. */
export class CacheInfoManager {
  private static _instance?: CacheInfoManager;

  static get instance(): CacheInfoManager {
    CacheInfoManager._instance ??= new CacheInfoManager();
    return CacheInfoManager._instance;
  }

  setUp(): void {}
}
