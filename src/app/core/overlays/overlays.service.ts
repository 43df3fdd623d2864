import { Injector, inject, Injectable, runInInjectionContext } from '@angular/core';
import type { AlertOptions, LoadingOptions, ModalOptions, ToastOptions } from '@ionic/core';
import type { ModalController } from '@ionic/angular/modal-controller';
import { TranslateService } from '@ngx-translate/core';
import { ComponentLoader } from '../view/view-type-switch.component';

interface NamedModal extends Omit<ModalOptions, 'component'> {
  /** What the modal is called for those who hear the page: a text key, or a text. */
  name: string;
}

/** Opens everything that lies over the page. What an overlay is made of is loaded when one opens. */
@Injectable({ providedIn: 'root' })
export class Overlays {
  private readonly injector = inject(Injector);
  private readonly translate = inject(TranslateService);

  /** `componentProps` become the inputs of the component. */
  async modal(
    load: ComponentLoader,
    { name, htmlAttributes, ...options }: NamedModal,
  ): Promise<HTMLIonModalElement> {
    const [controller, component] = await Promise.all([this.modals(), load()]);
    const label = name && (this.translate.instant(name) as string);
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
    return presented(await this.injector.get(AlertController).create(options));
  }

  /** One line that goes by itself. */
  async toast(options: ToastOptions): Promise<HTMLIonToastElement> {
    const { ToastController } = await import('@ionic/angular/toast-controller');
    const closing = { duration: 3000, buttons: [{ text: 'X', role: 'cancel' }] };
    return presented(await this.injector.get(ToastController).create({ ...closing, ...options }));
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

async function presented<T extends { present(): Promise<void> }>(overlay: T): Promise<T> {
  await overlay.present();
  return overlay;
}
