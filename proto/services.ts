/**
 * The services beside the game's socket. Each takes the fields of a form, which are texts, and gives JSON, a
 * picture's bytes or a page. The client sends what stands here, and the server answers it.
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

  // what is bought with money
  '/order/web': Service<'token' | 'productID', Reply<{ orderID: string }>>;
  '/order/ios': Service<'token' | 'productID' | 'transactionID' | 'receipt', Reply<object>>;
  '/order/paid': Service<'orderID' | 'userID' | 'productID' | 'amount' | 'sign', Reply<object>>;

  // the aggregator of channels; whoever calls it signs with the key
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

/** A result of 0 is fine; any other comes with a text for the player. */
export interface Reply<Data> {
  result: number;
  data?: Data;
  err_desc?: string;
}

/** Without a body, or without a uid in it, nobody has been logged in. */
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

/** What the page of an order tells the game around it. */
export type OrderEnd = 'paid' | 'cancelled' | 'failed';
