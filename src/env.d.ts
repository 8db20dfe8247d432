interface ViteTypeOptions {
  /** Makes reading a variable that is not listed below a type error. */
  strictImportMetaEnv: unknown;
}

/** Settings for a build, given as `VITE_DOMAIN=garden.example npm start` or in a file such as `.env.review`. */
interface ImportMetaEnv {
  /** Host name of the public game. A page whose address does not contain it counts as internal. */
  readonly VITE_DOMAIN?: string;
  /** Host name of the external test server. A page whose address contains it counts as that test. */
  readonly VITE_TEST_HOST?: string;
  /** Address of the account services. */
  readonly VITE_ACCOUNT_SERVICE?: string;
  /** Address of all other services. */
  readonly VITE_GAME_SERVICE?: string;
  /** Where the phone app downloads its archives. */
  readonly VITE_DOWNLOAD_PATH?: string;
  /** The page that an outdated phone app opens for its players. */
  readonly VITE_WEB_SITE?: string;
  /** Name and identity number of the person that the iOS shop's review registers. */
  readonly VITE_REVIEW_NAME?: string;
  readonly VITE_REVIEW_IDENTITY?: string;
}
