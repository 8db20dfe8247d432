/** The error with which a request fails. It comes from the server or from the client. */
export interface RequestError {
  id: number;
  desc: string;
}

export const ErrorCode: { readonly OUT_TIME: RequestError } = {
  OUT_TIME: { id: 0, desc: '请求超时！' },
};
