declare module '../tables' {
  interface Tables {
    channelInfo: {
      channelId: number;
      channelName: string;
      packageName: string;
      channelDesc: string;
      isOfficial: number;
      /** 0 when the channel checks the players' ages itself. */
      isRealname: number;
    };
    holidayInfo: { holidayId: number; dateInfo: string; remark: string };
    noticeBoard: {
      noticeId: number;
      /** 1 an announcement, 2 an event */
      noticeType: number;
      noticeTitle: string;
      noticeDes: string;
      /** "2020-2-19" */
      noticeOpen: string;
      noticeClose: string;
      img: string;
    };
    serverMaintenance: { id: number; descInfo: string };
    serverName: { id: number; serverName: string };
  }
}

export {};
