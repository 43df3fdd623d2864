import { DepositSuccessfulEvent, GameEvent, LoginEvent } from './analytics-event';
import { AddToCartEvent } from './ecommerce-event';

/** As the tag manager gets it: without what has no value, in the order of its fields. */
const pushed = (event: object) => JSON.stringify(event);

it('gives the tag manager its keys in order', () => {
  expect(pushed(new LoginEvent())).toBe(
    '{"event":"G_Event","eventCategory":"account","eventAction":"login"}',
  );
  expect(pushed(new GameEvent('virtual_games_free_play', 'initiated', 'Tide Pool', '102', 'NOVARA'))).toBe(
    '{"event":"G_Event","eventCategory":"virtual_games_free_play","eventAction":"initiated",' +
      '"eventValue":"Tide Pool","gameId":"102","provider":"NOVARA"}',
  );
  expect(Object.keys(new DepositSuccessfulEvent('new deposit', '50.00', 'card')).at(-1)).toBe(
    'paymentChannel',
  );

  const cart = { currency: 'EUR', value: 2.1, items: [] };
  const event = new AddToCartEvent(
    cart,
    'Home',
    'Away',
    '2026-05-01T18:00:00.000Z',
    2.1,
    '',
    3,
    'en',
    'Football',
  );
  expect(pushed(event)).toBe(
    '{"event":"add_to_cart","ecommerce":{"currency":"EUR","value":2.1,"items":[]},' +
      '"team_home_name":"Home","team_away_name":"Away","scheduled":"2026-05-01T18:00:00.000Z",' +
      '"odds_home":2.1,"odds_draw":"","odds_away":3,"language":"en","item_category":"Football"}',
  );
});
