import { computed, inject, Signal } from '@angular/core';
import { favoriteDay } from '../../offer/favorites/favorite-day';
import { FavoriteService } from '../../offer/favorites/favorite.service';
import type { LiveMatchHeader } from '../store/live-records';

/** Whether a running match is a favourite, and the way to change that. Call it where a component is created. */
export function liveFavorite(match: Signal<LiveMatchHeader>) {
  const favorites = inject(FavoriteService);
  const day = computed(() => favoriteDay(match().kickOffTime ?? 0));
  return {
    isOn: computed(() => favorites.liveMatchFavoriteMap.get(day())?.has(String(match().id)) ?? false),
    toggle: (): void => {
      const { id, kickOffTime = 0 } = match();
      favorites.addOrRemoveLiveMatchFavorite(day(), String(id));
      favorites.changeLiveFav(String(id), kickOffTime);
    },
  };
}
