/** The ids of the common shops in the shopping street. */
export const CommonShop = { FAIRY: 1, FRIENDSHIP: 3, TREE: 5 } as const;

export const BACK_TO_STREET = { openWhenClose: 'shoppingMall.ShoppingMallModule' } as const;
