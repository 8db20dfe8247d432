/** What a failed request rejects with: the server's error, or the client's own. */
export interface RequestError {
  id: number;
  desc: string;
}

export const ErrorCode: { readonly OUT_TIME: RequestError } = {
  OUT_TIME: { id: 0, desc: '请求超时！' },
};
