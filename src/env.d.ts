interface ViteTypeOptions {
  /** What stands nowhere below is an error. */
  strictImportMetaEnv: unknown;
}

/** What a build can be told, by `VITE_DOMAIN=garden.example npm start` or in a file such as `.env.review`. */
interface ImportMetaEnv {
  /** Pages whose address does not name it count as internal. */
  readonly VITE_DOMAIN?: string;
  /** Pages whose address names it are the outside test. */
  readonly VITE_TEST_HOST?: string;
  /** Where the services for accounts stand. */
  readonly VITE_ACCOUNT_SERVICE?: string;
  /** Where all other services stand. */
  readonly VITE_GAME_SERVICE?: string;
  /** Where the phone app finds its archives. */
  readonly VITE_DOWNLOAD_PATH?: string;
  /** Where an outdated phone app sends its players. */
  readonly VITE_WEB_SITE?: string;
  /** Whom the iOS shop's review registers. */
  readonly VITE_REVIEW_NAME?: string;
  readonly VITE_REVIEW_IDENTITY?: string;
}
