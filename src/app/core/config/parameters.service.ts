import { inject, Injectable, Injector } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { TranslateService } from '@ngx-translate/core';
import { concatMap, map, Observable, Subject } from 'rxjs';
import { newestAnswer } from '../http/newest-answer';
import { PlatformApi } from '../http/platform-api';
import { texts } from '../texts/texts';
import { ViewTypeService } from '../view/view-type.service';
import { AppConfig, IcParams } from './app-config';
import { ParameterHelper } from './parameter-helper';
import { ParameterChange, ParameterMaps, ParameterUpdateMessage, withFlags } from './parameters';

/** Loads the parameter maps and client parameters, and applies the changes that the platform pushes. */
@Injectable({ providedIn: 'root' })
export class ParametersService {
  /** Raw bodies of pushed changes. */
  readonly parametersUpdateSubject = new Subject<string>();

  private readonly api = inject(PlatformApi);
  private readonly injector = inject(Injector);
  private readonly platform = inject(Platform);
  private readonly text = texts();
  private readonly translate = inject(TranslateService);
  private readonly viewType = inject(ViewTypeService);
  private readonly changes = new Subject<ParameterChange>();

  /** Every decoded change, whether or not it outranked the stored value. */
  readonly currentParameterValue = this.changes.asObservable();

  constructor() {
    this.translate.onTranslationRefresh.subscribe(() => {
      this.setCcy();
    });
  }

  initParametersUpdate(): void {
    this.parametersUpdateSubject.pipe(concatMap((body) => this.decodeUpdate(body))).subscribe((message) => {
      if (!message) return;
      ParameterHelper.updateParameter(message);
      this.changes.next({ ...AppConfig.parameterTypeMap[message.key], ...message });
    });
    this.platform.resume.subscribe(() => {
      this.updateCoParameters();
      this.updateIcParams();
    });
  }

  /** Takes the raw body of one "CO_PARAMETERS" frame. */
  updateParameter(body: string): void {
    this.parametersUpdateSubject.next(body);
  }

  /** A change as its sender meant it, or null when the body cannot be read. */
  async decodeUpdate(body: string): Promise<ParameterUpdateMessage | null> {
    // Not at the start: the web socket, which brings the changes, has loaded it by then.
    const { MessageUtilService } = await import('../http/message-util.service');
    const messages = this.injector.get(MessageUtilService);
    const compressed = messages.decodeMessage(body, false);
    if (typeof compressed !== 'string') return null;
    return messages.decodeMessage(compressed, true) as ParameterUpdateMessage | null;
  }

  updateCoParameters(): void {
    newestAnswer(this.loadCoParameters(), this.changes).subscribe({
      next: (maps) => {
        Object.assign(AppConfig, maps);
        this.setCcy();
      },
      error: () => undefined, // The maps that are held stay in force.
    });
  }

  updateIcParams(): void {
    this.loadIcParams().subscribe({
      next: (icParams) => {
        AppConfig.icParams = icParams;
      },
      error: () => undefined,
    });
  }

  loadCoParameters(): Observable<ParameterMaps> {
    return this.api
      .get<ParameterMaps>('/parametersData.json')
      .pipe(
        map(({ parameterTypeMap, parameterValueMap }) => withFlags({ parameterTypeMap, parameterValueMap })),
      );
  }

  /** The client parameters, each server property in the place of the one with its name. */
  loadIcParams(): Observable<IcParams> {
    const values = {
      instance_code: AppConfig.properties.instanceCode ?? '',
      application: this.viewType.getViewTypeValueForFeature('icParams') ?? '',
    };
    return this.api
      .get<IcParams>('/iParameters.json', values)
      .pipe(map((icParams) => ({ ...icParams, ...(AppConfig.properties as IcParams) })));
  }

  /** The text after amounts: that of the currency in the current language, else the currency's code. */
  setCcy(): void {
    const currency = String(ParameterHelper.getParameterValue('B_VALUTA') ?? '');
    const key = `user.ccy_${currency}`;
    const text = this.text(key);
    AppConfig.ccyForDisplay = text === key ? currency : text;
  }

  /** Picks by the current view type; nothing when neither is set. */
  getIcParamForDevice(mobile: string | undefined, desktop: string | undefined): string | undefined {
    if (!mobile && !desktop) return undefined;
    return this.viewType.isViewTypeDesktop() ? desktop : mobile;
  }
}
