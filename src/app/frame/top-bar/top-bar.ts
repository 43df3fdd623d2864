/** What a page sets on its top bar. Each bar reads what it has a place for. */
export interface TopBar {
  title?: string;
  showBack: boolean;
  /** A search field in the bar, for the list on the page, in place of the way to the search page. */
  searchOnPage: boolean;
  hideButtons: boolean;
  showReload: boolean;
  hideSearch: boolean;
  changeBackgroundHeader: boolean;
}
