/** The signed-in user's record. */
export interface UserInfo {
  uuid: string;
  username: string;
  /** Account code, digits only. */
  code: string;
  group: string;
  location: string;
  terminal?: string | null;
  firstname: string;
  lastname: string;
  email: string;
  country: string;
  /** Null once registration is complete; any other value means that its second step is due. */
  registrationStatus: string | null;
  /** 2 verified, 3 verification failed, 4 verification required. */
  identificationStatus: number | string;
  /** 1 when the identity document is verified, 0 without one. */
  documentStatus: number;
  /** Milliseconds since 1970; null or missing before the first deposit. */
  firstDepositDate?: number | string | null;
}

export interface UserAccount {
  balance: number;
  reserved?: number | null;
  ccy: string;
  userUuid: string;
}

export interface UserFreeBetAccount {
  balance: number;
  /** What part of the balance waits until enough has been bet. */
  freebetTotalBonusInfo?: {
    totalBlockedAmount?: number | null;
    freebetBonusInfoList?: FreebetBonusInfo[] | null;
  } | null;
}

/** A blocked bonus, and what frees it. */
export interface FreebetBonusInfo {
  bonusAmount: number;
  /** How much has to be bet. */
  requiredTurnover: number;
  /** How much of that is still missing. */
  diff: number;
  /** Milliseconds since 1970. */
  expiryDate?: number | null;
  /** What a ticket needs to count. */
  minNumOfMatches?: number | null;
  minTotalOdd?: number | null;
}

/** Personal data, as registration and profile exchange it with the platform. */
export interface UserForm {
  firstname?: string;
  lastname?: string;
  email?: string;
  reEmail?: string;
  password?: string;
  rePassword?: string;
  /** Who has sent the visitor; null when an affiliate has, but the tracker is missing. */
  netreferId?: string | null;
  country?: string;
  personalNumber?: string;
  birthYear?: number;
  /** Counts from 1. */
  birthMonth?: number;
  birthDay?: number;
  gender?: 'M' | 'F' | 'O';
  city?: string;
  zip?: string;
  street?: string;
  streetNumber?: string;
  idNumber?: string;
  phoneNumber?: string;
  /** Null when the question is not asked. */
  politician?: boolean | null;
  secretQuestion?: string | null;
  secretAnswer?: string | null;
  bankAccount?: string | null;
  notMinor?: boolean;
  termsAndConditions?: boolean;
  privacy?: boolean;
}
