import { ElementRef, Injectable, Injector, afterNextRender, computed, inject, signal } from '@angular/core';
import { TextKey } from '@app/core/language/text-key';
import { GameDataService } from './game-data.service';

/** The steps of one wizard, and which of them is open. */
@Injectable()
export class WizardService {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly content = inject(GameDataService);

  private readonly index = signal(0);

  readonly title = computed((): TextKey => (this.content.editingGame() ? 'edit_content' : 'create_content'));
  /** An uploaded package has no content to write. */
  readonly steps = computed((): TextKey[] =>
    ['XAPI', 'HTML'].includes(this.content.game().contentType ?? '')
      ? ['learning_content_details', 'advanced']
      : ['learning_content_details', 'content', 'advanced'],
  );
  /** The later steps need the content's id. */
  readonly openableSteps = computed(() => (this.content.game().appId ? this.steps().length : 0));
  readonly current = this.index.asReadonly();
  readonly step = computed(() => this.steps()[this.current()]);

  wizardProgress(forward: boolean): void {
    this.open(this.current() + (forward ? 1 : -1));
  }

  /** Another content begins at the first step. */
  restart(): void {
    this.index.set(0);
  }

  open(index: number): void {
    this.index.set(index);
    this.host.querySelectorAll('video').forEach(video => video.pause());
    afterNextRender(
      () => {
        this.host.closest('.page-area')?.scrollTo({ top: 0 });
        this.host.querySelector<HTMLElement>('.step-page:not([hidden])')?.focus({ preventScroll: true });
      },
      { injector: this.injector },
    );
  }
}
