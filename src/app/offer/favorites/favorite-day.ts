import { formatDate } from '@angular/common';
import { FavoriteIds } from './favorite-token';

const THREE_DAYS = 72 * 60 * 60 * 1000;

/** Favourite matches are filed under the local date of their kick-off, "yyyy-MM-dd". */
export const favoriteDay = (time: number | Date): string => formatDate(time, 'yyyy-MM-dd', 'en-US');

export const withoutOldDays = (favorites: FavoriteIds, now: Date): FavoriteIds =>
  new Map([...favorites].filter(([day]) => day > favoriteDay(now.getTime() - THREE_DAYS)));
