/*
 * Shows a heading, a text and, if a caption is given, a button whose tap is handed to the parent.
 * The notice does nothing about the tap itself beyond looking after the focus.
 */
import { ChangeDetectionStrategy, Component, ElementRef, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { keepFocusNear } from '../overlays/focus';

/** Takes the place of a list that is empty or has not come. Its texts are text keys. */
@Component({
  selector: 'wz-notice',
  imports: [IonButton, TranslatePipe],
  template: `
    <div class="mark" aria-hidden="true"><span>1</span><span>X</span><span>2</span></div>
    <h2>{{ heading() | translate }}</h2>
    <p>{{ text() | translate }}</p>
    @if (button(); as caption) {
      <ion-button color="light" (click)="act()">{{ caption | translate }}</ion-button>
    }
  `,
  styleUrl: './notice.component.css',
  host: { role: 'status' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoticeComponent {
  readonly heading = input.required<string>();
  readonly text = input.required<string>();
  /**
   * Without a caption no button is drawn, and `action` never fires.
   */
  readonly button = input<string>();
  readonly action = output();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected act(): void {
    // Comes before the event, because the parent may answer it by removing this notice along with
    // the focused button.
    keepFocusNear(this.host, 'ion-content, aside');
    this.action.emit();
  }
}
