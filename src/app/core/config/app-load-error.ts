import { pageStore } from '../device/page-store';
import { PageKey } from '../device/stored-keys';

export interface MessageDetails {
  msg: string;
  tryAgain: string;
}

const failed = (msg: string, tryAgain: string): MessageDetails => ({ msg, tryAgain });

/** Built in, because the texts of the platform are not there when the start fails. */
const errorMessages: Partial<Record<string, { 0: MessageDetails; error: MessageDetails }>> & {
  default: { 0: MessageDetails; error: MessageDetails };
} = {
  sr: {
    0: failed('Proverite internet konekciju', 'Pokušajte ponovo'),
    error: failed('Greška pri učitavanju aplikacije', 'Pokušajte ponovo'),
  },
  sr_ME: {
    0: failed('Provjerite internet konekciju', 'Pokušajte ponovo'),
    error: failed('Greška pri učitavanju aplikacije', 'Pokušajte ponovo'),
  },
  ba: {
    0: failed('Provjerite internet konekciju', 'Pokušajte ponovo'),
    error: failed('Greška pri učitavanju aplikacije', 'Pokušajte ponovo'),
  },
  default: {
    0: failed('Check your internet connection', 'Retry'),
    error: failed('The application was unable to start correctly', 'Retry'),
  },
};

/** Why the client could not start as it should, with the texts for the user. */
export class AppLoadError {
  readonly messageDetails: MessageDetails;

  /** `status` is that of the failed request; 0 when no answer came. */
  constructor(readonly status: number) {
    this.messageDetails = getMessageFromStatus(status, pageStore.get(PageKey.language));
  }
}

export function getMessageFromStatus(status: number, language: string | null): MessageDetails {
  const messages = errorMessages[language ?? 'default'] ?? errorMessages.default;
  return status === 0 ? messages[0] : messages.error;
}

/** The error mode of the start-up step; a shell reads it when it starts. */
export const AppLoadErrorState: { hasError: boolean; error: AppLoadError | null } = {
  hasError: false,
  error: null,
};
