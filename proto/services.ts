/**
 * HTTP services beside the game's socket. Each takes form fields, which are texts, and returns JSON, the
 * bytes of a picture, or a page. These types are shared by client and server.
 */
export interface Services {
  // the maker's accounts
  '/UserIdentity/authenticate': Service<'account' | 'passwd', Reply<{ uid: number; sid: string }>>;
  '/UserIdentity/check': Service<'sid', Reply<{ uid: number; ageScope: number }>>;
  '/gameRegister/registerReal': Service<RegistrationField, Reply<{ uid: number }>>;
  '/vericode/generate': Service<'game' | 's', Uint8Array>;

  // the game's login
  '/login/velmora': Service<'sid', Login>;
  '/login/test': Service<'account' | 'age', Login>;
  '/login/aggregator/': Service<'userID' | 'token' | 'channelID' | 'subChannelID', Login>;
  '/login/developer': Service<never, Reply<DeveloperSettings>>;

  // purchases with money
  '/order/web': Service<'token' | 'productID', Reply<{ orderID: string }>>;
  '/order/ios': Service<'token' | 'productID' | 'transactionID' | 'receipt', Reply<object>>;
  '/order/paid': Service<'orderID' | 'userID' | 'productID' | 'amount' | 'sign', Reply<object>>;

  // the aggregator of channels; callers sign their requests with the key
  '/user/getToken': Service<'channelID' | 'sdkUserID' | 'sign', Reply<{ userID: number; token: string }>>;
  '/pay/getH5OrderID': Service<'userID' | 'productID' | 'amount' | 'sign', Reply<{ orderID: string }>>;
  '/pay/ios/validate': Service<'productID' | 'transactionID' | 'receipt' | 'sign', Reply<object>>;
  '/pay/h5': Service<'orderID', string>;
  '/pay/h5/settle': Service<'orderID', Reply<object>>;
}

interface Service<Field extends string, Answer> {
  fields: Record<Field, string>;
  answer: Answer;
}

/** `result` is 0 if the request succeeded. Other results come with a text for the player. */
export interface Reply<Data> {
  result: number;
  data?: Data;
  err_desc?: string;
}

/** The login has failed if `body` or its `uid` is missing. */
export interface Login {
  body?: { uid?: number; token?: string };
}

type RegistrationField =
  | 'real_name'
  | 'identification'
  | 'passwd'
  | 'sec_passwd'
  | 'vericode'
  | 'game'
  | 'tad'
  | 'ret_type'
  | 'strict';

export interface DeveloperSettings {
  gateways: { name: string; address: string }[];
  token: string;
}

/** Result that the page of an order reports to the game around it. */
export type OrderEnd = 'paid' | 'cancelled' | 'failed';
