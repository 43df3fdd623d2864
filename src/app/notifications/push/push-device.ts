/** What a device can do with the push service. The phone app and browsers each have their own way. */
export interface PushDevice {
  /** Due once, when the client has started. Tells when the push service has renewed the token. */
  start(tokenRenewed: () => unknown): unknown;

  /** What pushes to this device are addressed to. Fails when the push service gives nothing. */
  requestToken(): Promise<string>;

  /** These two answer with the topics that the push service has confirmed, or fail. */
  subscribe(topics: readonly string[]): Promise<readonly string[]>;
  unsubscribe(topics: readonly string[]): Promise<readonly string[]>;

  /** From now on, the bets and payouts of this player come here, and of nobody else. Null when nobody is signed in. */
  follow(player: string | null): void;
}

/** What comes with a push. All values are texts. */
export interface PushNotification {
  notificationType?: 'MATCH_RESULTS' | 'BET' | 'PAYOUT' | 'MARKETING';
  title?: string;
  body?: string;
  matchCode?: string;
  /** "URL" for a result that leads to `link`. */
  changeType?: string;
  link?: string;
  /** Where the link opens; over the page when absent. */
  view?: 'modal' | 'browser' | 'app';
  ticketUuid?: string;
  userUuid?: string;
}
