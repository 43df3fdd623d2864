/** A match as the esports partner tells of it. */
export interface EsportsMatch {
  id: string;
  state?: string | null;
  datePlannedStart?: string | null;
  teams?: { team?: { name?: string | null } | null }[] | null;
  tournament?: { name?: string | null; sport?: { name?: string | null } | null } | null;
  mainMarketGroups?:
    { markets?: { outcomes?: { odds?: number | string | null }[] | null }[] | null }[] | null;
}
