/** What the partner has recognised in a picture. */
export interface SnapOddsResult {
  sportEvent?: {
    /** The id of the event at the sports data provider stands behind the last colon. */
    sportDataProviderMatchId?: string;
  };
}

/** Each call but the last answers with the builder itself. */
interface OperatorsBuilder {
  setLanguage(language: string): this;
  setAutoSnap(isOn: boolean): this;
  setVibrate(isOn: boolean): this;
  /** Asked whenever the partner needs a new token. */
  setAccessTokenProvider(provider: () => Promise<unknown>): this;
  setSnapBackHidden(isHidden: boolean): this;
  onResults(take: (result: SnapOddsResult) => void): this;
  onClose(take: () => void): this;
  appendTo(container: HTMLElement): void;
}

/** The global that the partner's script leaves. */
export const outside = window as { SnapoddsSdk?: { operatorsBuilder(): OperatorsBuilder } };
