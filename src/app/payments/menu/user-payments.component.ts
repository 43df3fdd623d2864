/*
 * Draws the columns of pay-in and payout tiles and keeps them current. The switches are read anew
 * whenever the page is shown, and changes pushed in between are folded into them by `afterChange`.
 * The visible columns are computed from those switches, the list of countries and the player's
 * country, so an update to one of these signals is enough to redraw them.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { filter } from 'rxjs';
import { AppConfig } from '../../core/config/app-config';
import { ParameterHelper } from '../../core/config/parameter-helper';
import { ParametersService } from '../../core/config/parameters.service';
import { NavService } from '../../core/navigation/nav.service';
import { RouteTable } from '../../core/navigation/route-table.service';
import { SignedInUser } from '../../core/session/signed-in-user';
import { IconComponent } from '../../core/ui/icon.component';
import { pageShown } from '../../core/view/while-shown';
import {
  afterChange,
  isAmong,
  PaymentTile,
  payinTiles,
  payoutTiles,
  Switches,
  switchesOf,
} from './payment-menu';

const TIZI_COUNTRIES = 'TIZI_ALLOWED_COUNTRIES';

/** Every way to pay in or out that the operator offers. */
@Component({
  selector: 'wz-user-payments',
  imports: [IconComponent, RouterLink, TranslatePipe],
  template: `
    @for (column of columns(); track column.heading) {
      <section>
        <h2>{{ column.heading | translate }}</h2>
        <div class="tiles">
          @for (tile of column.tiles; track tile.route) {
            <a [routerLink]="tile.route" [attr.aria-current]="nav.currentOf(tile.route)">
              <wz-icon [svg]="tile.icon" />
              {{ tile.label | translate }}
            </a>
          }
        </div>
      </section>
    }
  `,
  styleUrl: './user-payments.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserPaymentsComponent {
  private readonly routes = inject(RouteTable);
  /**
   * A signal, so a country that becomes known later brings the tile for `/tizi` in or out.
   */
  private readonly user = inject(SignedInUser).info;
  protected readonly nav = inject(NavService);

  /**
   * Built once per component: the branding isn't read again while it lives.
   */
  private readonly payin = payinTiles(AppConfig.icParams);
  private readonly all = [...this.payin, ...payoutTiles];
  /**
   * Empty until the page is first shown, which means that no tile shows before that.
   */
  private readonly switches = signal<Switches>({});
  /**
   * Starts from the stored value and is afterwards replaced by pushed changes only, not at each
   * visit.
   */
  private readonly tiziCountries = signal(ParameterHelper.getParameterValue(TIZI_COUNTRIES));

  protected readonly columns = computed(() => [
    { heading: 'pio-profile-bank-payin', tiles: this.payin.filter((tile) => this.isShown(tile)) },
    { heading: 'pio-profile-bank-payout', tiles: payoutTiles.filter((tile) => this.isShown(tile)) },
  ]);

  constructor() {
    // At each visit: some changes count only then.
    pageShown()
      .pipe(filter(Boolean), takeUntilDestroyed())
      .subscribe(() => {
        // Replaces everything, including what was pushed since the last visit. This is where a
        // 'next visit' change takes effect.
        this.switches.set(switchesOf(this.all));
      });
    inject(ParametersService)
      .currentParameterValue.pipe(takeUntilDestroyed())
      .subscribe((change) => {
        // This parameter holds a list of codes and is no tile's switch, so it mustn't go through
        // `afterChange`, which would ignore it.
        if (change.name === TIZI_COUNTRIES) this.tiziCountries.set(change.value);
        else this.switches.update((switches) => afterChange(switches, this.all, change));
      });
  }

  private isShown({ route, switch: name }: PaymentTile): boolean {
    // Only `/tizi` is bound to countries. With no list, or no known country, `isAmong` is false
    // and the tile stays hidden.
    const isAllowed = route !== '/tizi' || isAmong(this.tiziCountries(), this.user()?.country);
    // A switch alone isn't enough: a tile whose route isn't in the table would lead nowhere.
    return !!this.switches()[name] && isAllowed && this.routes.has(route);
  }
}
