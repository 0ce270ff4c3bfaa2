/*
 * Shows the content editor one step at a time and turns a submit into a save by the service. The
 * service owns the forms, the step index and the loading state; the page renders them and decides
 * what follows a save. A completed content leads back to the library, and anything else stays
 * here, updates the address and moves the focus. While a save runs, the step is hidden rather than
 * removed.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  Injector,
  afterNextRender,
  inject,
  viewChild,
} from '@angular/core';
import { Router } from '@angular/router';
import { PendingWork } from '@app/core/events/pending-work';
import { inSteps } from '@app/core/util/in-steps';
import { PageWithForm } from '@app/shared/dialogs/unsaved-changes/unsaved-changes.guard';
import { LoadingSpinnerComponent } from '@app/shared/feedback/loading-spinner.component';
import { injectGoBack } from '@app/shared/forms/form-page/go-back';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { CONTENT_LIBRARY } from '../library/content-link';
import { ChatbotCustomisationFormComponent } from './chatbot/chatbot-customisation-form.component';
import { ChatbotStructureFormComponent } from './chatbot/chatbot-structure-form.component';
import { ContentEditorService } from './content-editor.service';
import { ContentLibraryCreateFormHeaderComponent } from './content-library-create-form-header.component';
import { ContentLibraryCreateFormComponent } from './content-library-create-form.component';
import { EditedContent } from './editor-step';
import { ContentLibraryCustomisationFormComponent } from './taskbase/content-library-customisation-form.component';
import { TaskbaseStructureFormComponent } from './taskbase/taskbase-structure-form.component';

/** The editor of manual tasks, Taskbase contents and roleplay chatbots. */
@Component({
  selector: 'trelva-content-library-create-form-container',
  imports: [
    ChatbotCustomisationFormComponent,
    ChatbotStructureFormComponent,
    ContentLibraryCreateFormComponent,
    ContentLibraryCreateFormHeaderComponent,
    ContentLibraryCustomisationFormComponent,
    LoadingSpinnerComponent,
    TaskbaseStructureFormComponent,
    TranslatePipe,
  ],
  template: `
    @let form = editor.form;
    @let index = editor.stepIndex();
    <form class="page page-reading" novalidate (submit)="onSubmit($event)">
      <trelva-content-library-create-form-header
        [contentType]="editor.type"
        [disableSave]="!editor.canSave()"
        [isCreation]="editor.isCreation"
        [stepIndex]="index"
        [steps]="labels"
        (discard)="goBack()"
      />
      @if (editor.isLoading()) {
        <trelva-loading-spinner text="saving" />
      }
      <section
        #body
        tabindex="-1"
        [attr.aria-label]="labels[index] | translate"
        [hidden]="editor.isLoading()"
      >
        @if (index === 0) {
          <trelva-content-library-create-form
            [bonusForm]="form.bonus"
            [creatorAvatar]="editor.contentDetails().creatorAvatar"
            [creatorScreenName]="editor.contentDetails().creatorScreenName"
            [form]="form.detail"
            [isCreation]="editor.isCreation"
          />
        } @else if (form.chatbot; as chatbot) {
          @if (index === 1) {
            <trelva-chatbot-structure-form [form]="chatbot.structure" />
          } @else {
            <trelva-chatbot-customisation-form [form]="chatbot.customisation" />
          }
        } @else if (form.taskbase; as taskbase) {
          @if (index === 1) {
            <trelva-taskbase-structure-form [form]="taskbase.structure" />
          } @else {
            <trelva-content-library-customisation-form [form]="taskbase.customisation" />
          }
        }
      </section>
    </form>
  `,
  styles: `
    section {
      outline: none;
    }

    trelva-loading-spinner {
      margin-block: 96px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContentLibraryCreateFormContainerComponent implements PageWithForm {
  /**
   * Needed for `afterNextRender`, which is called after an `await`, where there is no injection
   * context any more.
   */
  private readonly injector = inject(Injector);
  private readonly router = inject(Router);
  private readonly destroyRef = inject(DestroyRef);
  private readonly work = inject(PendingWork);
  private readonly leave = injectGoBack();

  /**
   * May be required because the section stands outside every condition of the template.
   */
  private readonly body = viewChild.required<ElementRef<HTMLElement>>('body');
  /**
   * Made in a field initializer because the service calls `inject()` itself. It must come before
   * `labels`, which reads its steps.
   */
  protected readonly editor = new ContentEditorService();
  protected readonly labels = this.editor.form.steps.map(({ label }) => label);

  /**
   * Covers all steps, not just the visible one. The service marks a step as pristine once it is
   * stored, so saved work doesn't hold the user back.
   */
  isFormDirty(): boolean {
    return this.editor.form.all.dirty;
  }

  protected async onSubmit(event: Event): Promise<void> {
    event.preventDefault();
    // A save that is given up may end without a value, on which `firstValueFrom` would reject. The
    // default turns that into "not complete".
    const isComplete = await firstValueFrom(
      this.work.track(
        'save',
        inSteps(left => this.editor.save(left)),
      ),
      { defaultValue: false },
    );
    // The user may be gone, or on their way out.
    if (this.destroyRef.destroyed || this.router.currentNavigation()) {
      // Going back or changing the address now would interfere with the navigation that the user
      // has chosen.
      return;
    }
    if (isComplete) {
      this.goBack();
    } else {
      // Also reached when a save was refused. A new content has no id before its first step is
      // stored, so the address stays as it is in that case.
      this.keepInAddress(this.editor.contentDetails());
      // The next step is not rendered yet, and a hidden section can't take the focus, so this
      // waits for the view.
      afterNextRender(() => this.moveFocus(), { injector: this.injector });
    }
  }

  /** After its first step, a reload finds the new content, not an empty form. */
  private keepInAddress({ appId }: EditedContent): void {
    // `isCreation` is fixed when the editor opens and stays true in the later steps, so the id has
    // to tell whether the content is stored.
    if (this.editor.isCreation && appId) {
      // No commands means the same path with a new query. Replacing the entry keeps the back
      // button from returning to the address of the empty form.
      const queryParams = { type: this.editor.type, appId };
      void this.router.navigate([], { queryParams, replaceUrl: true });
    }
  }

  protected goBack(): void {
    this.leave(CONTENT_LIBRARY);
  }

  /** To the field that is wrong, or else to the beginning of the step. */
  private moveFocus(): void {
    const body = this.body().nativeElement;
    // Finds the first invalid input in document order, or null if the step has just opened or the
    // failure belongs to no field.
    const wrong = body.querySelector<HTMLElement>('.mat-form-field-invalid :is(input, textarea)');
    // The section can take the focus through its `tabindex` of -1. Scrolling is left to the next
    // line, which centres the wrong field; without one the page stays where it is.
    (wrong ?? body).focus({ preventScroll: true });
    wrong?.scrollIntoView({ block: 'center' });
  }
}
