/** What a successful login answers: the four values of the session, and whose it is. */
export interface LoginReply {
  token: string;
  rtkn: string;
  utkn: string;
  cstamp: string;
  uuid: string;
}

/** Why the platform refuses a login. It has more reasons; they all read as wrong name or password. */
export const LoginErrorStatus = {
  NOT_ACTIVATED: 1,
  BAD_INSTANCE_CODE: 2,
  SERVER_UNAVAILABLE: 4,
  SELF_EXCLUDED: 5,
  PASSWORD_EXPIRED: 6,
} as const;

export interface LoginErrorBody {
  /** A number, also as text. */
  status?: number | string;
  /** Of a self-exclusion: its end in milliseconds since 1970, or empty when it has none. */
  message?: string;
}
