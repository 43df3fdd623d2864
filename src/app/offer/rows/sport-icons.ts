/*
 * Maps sport codes to icons, some from the shared icon set and some drawn for this folder. A code
 * without an entry gets the medal, so callers always have something to draw.
 */
import americanFootball from 'icons/american-football-outline.svg';
import baseball from 'icons/baseball-outline.svg';
import basketball from 'icons/basketball-outline.svg';
import football from 'icons/football-outline.svg';
import gameController from 'icons/game-controller-outline.svg';
import golf from 'icons/golf-outline.svg';
import medal from 'icons/medal-outline.svg';
import tennis from 'icons/tennisball-outline.svg';
import handball from './sport-handball.svg';
import iceHockey from './sport-ice-hockey.svg';
import tableTennis from './sport-table-tennis.svg';
import volleyball from './sport-volleyball.svg';

/**
 * Partial makes a lookup possibly undefined in the types, which is what the fallback below
 * answers. A new sport needs an import and an entry here.
 */
const icons: Partial<Record<string, string>> = {
  AF: americanFootball,
  B: basketball,
  BB: baseball,
  E: gameController,
  G: golf,
  H: iceHockey,
  HB: handball,
  S: football,
  T: tennis,
  TT: tableTennis,
  V: volleyball,
};

/** For `wz-icon`, by sport code. */
export const sportIcon = (sport: string): string => icons[sport] ?? medal;
