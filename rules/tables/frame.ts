import type { Pair } from '../Pair';

declare module '../tables' {
  interface Tables {
    /** Screens, and pages of screens, that texts and tasks can link to. */
    moduleOpen: {
      id: number;
      /** Name of the screen: namespace, dot and class, such as "mail.MailModule". */
      name: string;
      /** 1 if the screen covers the whole stage. */
      fullScreen: number;
      /** Name of the background picture. Can be empty. */
      bg: string;
      desc: string;
      /** Map to which a link to the screen leads first: 1 own home, 2 own family's map, 0 none. */
      reqMap: number;
      /** Parameter with which a link opens the screen, as JSON. Can be empty. */
      extraData: string;
      /**
       * Id in `systemTable` of the feature that unlocks this page. Needed only if no feature has the page as its
       * `moduleOpenId`.
       */
      opensWith?: number;
    };
    /** Features that the player unlocks during the game. */
    systemTable: {
      id: number;
      name: string;
      /**
       * Condition that unlocks the feature: {1, player level} or {2, id of a stage to pass}. With any other first
       * number, it is always unlocked.
       */
      unlockRequire: Pair;
      /** Look of the feature's button while the feature is locked: 1 hidden, 2 with a lock. */
      lockType: number;
      /** 1 if the game announces that the feature is unlocked. */
      show: number;
      /** Id in `moduleOpen` of the feature's screen, 0 for none. */
      moduleOpenId: number;
    };
    /** Texts for error ids. "%s" in a text is replaced with a detail of the error. `AlertType` is not used. */
    ServerErrorConf: { ID: number; Msg: string; AlertType: number };
    loadingTips: { tipId: number; tipDesc: string };
  }
}
