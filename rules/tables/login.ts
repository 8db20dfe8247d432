declare module '../tables' {
  interface Tables {
    /** Channels through which players get the game, such as app stores. */
    channelInfo: {
      channelId: number;
      channelName: string;
      packageName: string;
      channelDesc: string;
      /** 1 if the channel sells the products in `rechargeShopOffical`, 0 for those in `rechargeShopChannel`. */
      isOfficial: number;
      /** 0 if the channel checks the players' ages itself. */
      isRealname: number;
    };
    /** Public holidays, on which minors can play longer. */
    holidayInfo: { holidayId: number; dateInfo: string; remark: string };
    noticeBoard: {
      noticeId: number;
      /** 1 an announcement, 2 an event */
      noticeType: number;
      noticeTitle: string;
      noticeDes: string;
      /** First day of the notice, such as "2020-2-19". */
      noticeOpen: string;
      /** Day at whose start the notice disappears. */
      noticeClose: string;
      /** Name of the emoji in the notice. Can be empty. */
      img: string;
    };
    serverMaintenance: { id: number; descInfo: string };
    serverName: { id: number; serverName: string };
  }
}

export {};
