/*
 * Shows a level's title as a heading and swaps it for an input while it is edited. The parent
 * supplies the stored text and the functions that rename, explain a failure and read the title
 * again, so no request is made from here directly. Saving closes the input on success and keeps it
 * open with a message on failure. After a failed request the server's title counts as unknown
 * until a rename or a fresh read succeeds.
 */
import { HttpErrorResponse } from '@angular/common/http';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterRenderEffect,
  inject,
  input,
  signal,
} from '@angular/core';
import { FormControl, Validators } from '@angular/forms';
import { MatIconButton } from '@angular/material/button';
import { TextKey } from '@app/core/language/text-key';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { KeepFocusDirective } from '@app/shared/layout/keep-focus.directive';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

/** A level's title, which is edited where it stands. */
@Component({
  selector: 'trelva-level-title',
  imports: [FormSimpleInputComponent, MatIconButton, SvgIconComponent, TranslatePipe],
  template: `
    @if (isEditing()) {
      <trelva-form-simple-input
        class="compact"
        placeholder="title"
        [errorMessage]="failure()"
        [errorTexts]="{ required: 'field_required', pattern: 'field_required' }"
        [inputField]="field"
        [isInvalid]="!!failure()"
        (input)="failure.set('')"
        (keydown.enter)="$event.preventDefault(); save()"
        (keydown.escape)="cancel()"
      />
      <button
        matIconButton
        type="button"
        [attr.aria-label]="'save' | translate"
        [class.busy]="isSaving()"
        (click)="save()"
      >
        <trelva-svg-icon icon="selected--small" />
      </button>
      <button matIconButton type="button" [attr.aria-label]="'cancel' | translate" (click)="cancel()">
        <trelva-svg-icon icon="close--small" />
      </button>
    } @else {
      <h3>{{ text() }}</h3>
      @if (isEditable()) {
        <button matIconButton type="button" [attr.aria-label]="'rename_level' | translate" (click)="edit()">
          <trelva-svg-icon icon="edit--small" />
        </button>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: flex-start;
      min-width: 0;
    }

    h3 {
      min-width: 0;
      padding-block: 8px;
      overflow-wrap: anywhere;
    }

    trelva-form-simple-input {
      flex: 0 1 360px;
      min-width: 0;
      margin: 2px 4px 2px 0;
    }
  `,
  hostDirectives: [KeepFocusDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LevelTitleComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly translate = inject(TranslateService);

  readonly text = input.required<string>();
  /**
   * Has to reject when the title wasn't stored, since `save` takes a fulfilled promise as success.
   */
  readonly rename = input.required<(title: string) => Promise<void>>();
  readonly whyNotSaved = input.required<(failure: unknown) => Promise<TextKey>>();
  /** Brings the title that the server has. */
  readonly readAgain = input.required<() => Promise<void>>();
  readonly isEditable = input(false);

  /**
   * `required` refuses an empty title, the pattern one that consists of blanks.
   */
  protected readonly field = new FormControl('', [Validators.required, Validators.pattern(/\S/)]);
  protected readonly isEditing = signal(false);
  protected readonly isSaving = signal(false);
  protected readonly failure = signal('');
  /** A change was sent without success. Perhaps only the answer was lost, and the server has it. */
  private isUnsure = false;

  constructor() {
    // The input exists only once the editing branch is rendered, so it can't be focused from
    // `edit` itself.
    afterRenderEffect(() => {
      if (this.isEditing()) {
        this.focus();
      }
    });
  }

  focus(): void {
    const input = this.host.querySelector('input');
    input?.focus();
    input?.select();
  }

  isChanged(): boolean {
    // After a failed try even an unchanged text counts as a change, because the server may hold a
    // different one.
    return this.isEditing() && (this.isUnsure || this.field.value !== this.text());
  }

  protected edit(): void {
    this.field.reset(this.text());
    this.failure.set('');
    this.isEditing.set(true);
  }

  protected cancel(): void {
    // Must come first: `showStored` does nothing while the title is in editing.
    this.isEditing.set(false);
    void this.showStored();
  }

  /** Answers whether the title is stored as it was typed. */
  async save(): Promise<boolean> {
    const title = this.field.value?.trim();
    // A title that isn't in editing has nothing to save and counts as stored. A blank one, or one
    // whose request is still running, answers false, which keeps the wizard on this step.
    if (!this.isEditing() || !title || this.isSaving()) {
      return !this.isEditing();
    }
    this.isSaving.set(true);
    try {
      // Suppose "Intro" is stored, "Basics" is sent and the answer gets lost. Typing "Intro" again
      // matches `text()`, yet it has to be sent, as the server may have "Basics" by now.
      if (this.isUnsure || title !== this.text()) {
        // Set before the request, so that a rejection leaves it standing.
        this.isUnsure = true;
        await this.rename()(title);
        this.isUnsure = false;
      }
      this.isEditing.set(false);
    } catch (error) {
      // A message from the server itself goes before the translated reason.
      const message: unknown = error instanceof HttpErrorResponse && error.error?.message;
      this.failure.set(
        typeof message === 'string' && message
          ? message
          : this.translate.instant(await this.whyNotSaved()(error)),
      );
    } finally {
      this.isSaving.set(false);
    }
    // Needed when the user cancelled during the request: `cancel` could not read the title while
    // `isSaving` was set, so it is caught up on here.
    void this.showStored();
    return !this.isEditing();
  }

  /** Nobody tries again: if the server has the title all the same, it shows. */
  private async showStored(): Promise<void> {
    if (this.isUnsure && !this.isEditing() && !this.isSaving()) {
      // If reading fails as well, the doubt remains, and the next save or cancel deals with it.
      this.isUnsure = await this.readAgain()().then(
        () => false,
        () => true,
      );
    }
  }
}
