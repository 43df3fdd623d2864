import {
  Injector,
  inject,
  Injectable,
  InputSignalWithTransform,
  runInInjectionContext,
  Type,
} from '@angular/core';
import type { AlertButton, AlertOptions, LoadingOptions, ModalOptions, ToastOptions } from '@ionic/core';
import type { ModalController } from '@ionic/angular/modal-controller';
import { texts } from '../texts/texts';
import { ignoreHeldEnter } from './held-key';

/** What an input takes; never for a field that is none. */
type Taken<Field> = Field extends () => infer Held
  ? Field extends InputSignalWithTransform<Held, infer Value>
    ? Value
    : never
  : never;

/** What the inputs of a component take, by their names. */
export type InputsOf<Component> = {
  [Name in keyof Component as [Taken<Component[Name]>] extends [never] ? never : Name]?: Taken<
    Component[Name]
  >;
};

interface NamedModal<Component> extends Omit<ModalOptions, 'component' | 'componentProps'> {
  /** What the modal is called for those who hear the page: a text key, or a text. */
  name: string;
  /** Written out in the call: only there does the compiler find a name that is no input. */
  componentProps?: InputsOf<Component>;
}

/** Opens everything that lies over the page. What an overlay is made of is loaded when one opens. */
@Injectable({ providedIn: 'root' })
export class Overlays {
  private readonly injector = inject(Injector);
  private readonly text = texts();

  async modal<Component>(
    load: () => Promise<Type<Component>>,
    { name, htmlAttributes, ...options }: NamedModal<NoInfer<Component>>,
  ): Promise<HTMLIonModalElement> {
    const [controller, component] = await Promise.all([this.modals(), load()]);
    const label = name && this.text(name);
    const attributes = { 'aria-label': label, ...htmlAttributes };
    return presented(await controller.create({ ...options, component, htmlAttributes: attributes }));
  }

  /** Closes the modal on top, or the one of the given id. */
  async dismissModal(data?: unknown, role?: string, id?: string): Promise<void> {
    const controller = await this.modals();
    if (await controller.getTop()) await controller.dismiss(data, role, id);
  }

  async alert(options: AlertOptions): Promise<HTMLIonAlertElement> {
    const { AlertController } = await import('@ionic/angular/alert-controller');
    const alert = await this.injector.get(AlertController).create(options);
    alert.addEventListener('keydown', (event) => {
      pressLikelyButton(alert, event);
    });
    return presented(alert);
  }

  /**
   * Tells what became of something that `submitOnce` has sent. It closes by its buttons only, or the second of three
   * quick taps would close it and the third send again.
   */
  tellOutcome(
    header: string,
    message: string,
    buttons: AlertButton[] = [{ text: this.text('global.ok') }],
  ): Promise<HTMLIonAlertElement> {
    return this.alert({ header, message, buttons, backdropDismiss: false });
  }

  /** One line that goes by itself. */
  async toast(options: ToastOptions): Promise<HTMLIonToastElement> {
    const { ToastController } = await import('@ionic/angular/toast-controller');
    const closing = { duration: 3000, buttons: [{ text: 'X', role: 'cancel' }] };
    const positionAnchor = options.position === 'top' ? phoneBar() : undefined;
    return presented(
      await this.injector.get(ToastController).create({ ...closing, positionAnchor, ...options }),
    );
  }

  async loading(options: LoadingOptions): Promise<HTMLIonLoadingElement> {
    const { LoadingController } = await import('@ionic/angular/loading-controller');
    return presented(await this.injector.get(LoadingController).create(options));
  }

  private async modals(): Promise<ModalController> {
    const controller = await import('@ionic/angular/modal-controller');
    return runInInjectionContext(this.injector, () => new controller.ModalController());
  }
}

/** The top bar of a phone's page, which stays free to tap. None while it is scrolled away. */
const phoneBar = (): HTMLElement | undefined =>
  [...document.querySelectorAll<HTMLElement>('.phone-head > :first-child')].find(
    (bar) => bar.getBoundingClientRect().bottom > 0,
  );

/** Whoever types into an alert ends with Enter, as in a form. */
function pressLikelyButton(alert: HTMLElement, { key, repeat, target }: KeyboardEvent): void {
  if (key !== 'Enter' || repeat || !(target instanceof HTMLInputElement)) return;
  alert.querySelector<HTMLElement>('.alert-button:last-child')?.click();
}

async function presented<T extends HTMLElement & { present(): Promise<void> }>(overlay: T): Promise<T> {
  overlay.addEventListener('keydown', ignoreHeldEnter);
  await overlay.present();
  return overlay;
}
