/*
 * Builds the menu of one content from its status, type and the switches, and carries out what is
 * chosen. The entries are computed from the inputs, so they follow when the host passes a new
 * status. Changes go to `ContentActionsService`, and only an answer makes the component emit
 * `refresh`; reloading is left to the host. Copies are opened here or handed to the host.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  booleanAttribute,
  computed,
  inject,
  input,
  output,
} from '@angular/core';
import { Router } from '@angular/router';
import { AppPublicDTO, ContentStatus, ContentType } from '@app/api/model/app-public-dto';
import { clientConfig } from '@app/core/start/client-config';
import { MenuButtonComponent } from '@app/shared/dialogs/menu/menu-button.component';
import { MenuEntries } from '@app/shared/dialogs/menu/menu.service';
import { IconName } from '@app/shared/media/svg-icon/icon-set';
import { Observable, filter } from 'rxjs';
import { ContentActionsService } from './content-actions.service';
import { CONTENT_LIBRARY, editorLink, isStepEditorType } from './content-link';

/** The menu at a content's row: what its status and its type allow. */
@Component({
  selector: 'trelva-quiz-actions-menu',
  imports: [MenuButtonComponent],
  template: ` <trelva-menu-button [entries]="entries()" [icon]="menuIcon()" [name]="quizTitle()" /> `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizActionsMenuComponent {
  private readonly actions = inject(ContentActionsService);
  private readonly router = inject(Router);
  private readonly destroyRef = inject(DestroyRef);
  private readonly offersLti = !!inject(clientConfig).enableRoleplayChatbotLTI;

  readonly quizId = input.required<number>();
  readonly quizTitle = input.required<string>();
  readonly quizContentType = input.required<ContentType>();
  readonly quizStatus = input.required<ContentStatus>();
  /** The planned publication. */
  readonly quizTimeStamp = input<string>();
  readonly quizIsTest = input(false);
  /**
   * Off by default: a host that doesn't pass it gets neither duplicate nor export for TASKBASE
   * contents.
   */
  readonly isTaskbaseEnabled = input(false);
  readonly isShowEditAction = input(true);
  readonly menuIcon = input<IconName>('more-action--medium');
  /** The library opens a quiz's copy in the editor; any other host gets it by `enterEdit`. */
  readonly isContentLibrary = input(false, { transform: booleanAttribute });

  /**
   * Only tells the host that editing was chosen; the menu doesn't navigate by itself.
   */
  readonly editQuiz = output();
  readonly refresh = output();
  readonly enterEdit = output<AppPublicDTO>();
  /**
   * Emitted before an action starts, so the ticks are cleared even if the user then declines the
   * question.
   */
  readonly resetCheckboxesValue = output();

  protected readonly entries = computed(() => [...this.statusEntries(), ...this.otherEntries()]);

  /**
   * Each item is a condition joined to an entry by `&&`, so one that doesn't apply leaves `false`
   * in the list. DRAFT gives publish and schedule, SCHEDULED gives publish, reschedule and remove,
   * CANCELLED only publish, PLAY only unpublish. ARCHIVED matches none of them.
   */
  private statusEntries(): MenuEntries {
    const { actions } = this;
    const id = this.quizId();
    return [
      this.isShowEditAction() && { text: 'edit_game', icon: 'edit--small', run: () => this.editQuiz.emit() },
      this.isIn('DRAFT', 'SCHEDULED', 'CANCELLED') && {
        text: 'publish',
        icon: 'go-live--small',
        run: () => this.changeAlone(actions.changeQuizStatus(id, 'PLAY')),
      },
      this.isIn('DRAFT') && {
        text: 'change_to_scheduled',
        icon: 'schedule--small',
        run: () => this.changeAlone(actions.scheduleQuiz(id)),
      },
      this.isIn('PLAY') && {
        text: 'unpublish',
        icon: 'ban--small',
        run: () => this.changeAlone(actions.changeQuizStatus(id, 'CANCELLED')),
      },
      this.isIn('SCHEDULED') && {
        text: 'reschedule',
        icon: 'schedule--small',
        // The planned time is read when the entry is chosen and becomes the dialog's starting
        // value.
        run: () => this.changeAlone(actions.scheduleQuiz(id, this.quizTimeStamp())),
      },
      this.isIn('SCHEDULED') && {
        text: 'remove_schedule',
        icon: 'unschedule--small',
        // Uses `change`, not `changeAlone`: no question is asked here that ticked rows could
        // confuse, so the ticks may stay.
        run: () => this.change(actions.unscheduleQuiz(id)),
      },
    ];
  }

  private otherEntries(): MenuEntries {
    const { actions } = this;
    const [id, title, type] = [this.quizId(), this.quizTitle(), this.quizContentType()];
    // Depends on the type alone, except that TASKBASE also needs its switch.
    const canExport =
      type === 'TRELVA' || type === 'MANUAL_TASK' || (type === 'TASKBASE' && this.isTaskbaseEnabled());
    // Whatever can be exported can be copied, but not the reverse: an SBL content gets duplicate
    // without export. ROLEPLAY_CHATBOT and XAPI get neither.
    const canCopy = canExport || type === 'SBL' || type === 'HTML' || type === 'LTI';
    // Needs a test that is or was published; a draft or scheduled test gets no download.
    const hasResults = this.quizIsTest() && this.isIn('CANCELLED', 'PLAY');
    const hasLti = this.offersLti && type === 'ROLEPLAY_CHATBOT' && this.isIn('PLAY');
    return [
      canCopy && { text: 'duplicate', icon: 'duplicate--small', run: () => this.duplicate() },
      hasResults && {
        text: 'download_test_results',
        icon: 'download--small',
        run: () => actions.downloadQuizTestResult(id, title),
      },
      canExport && { text: 'export', icon: 'export--small', run: () => actions.exportQuiz(id, title) },
      hasLti && {
        text: 'lti_configuration',
        icon: 'lti-configuration--small',
        link: [CONTENT_LIBRARY, 'lti-configuration', id],
      },
      this.isIn('DRAFT', 'CANCELLED', 'SCHEDULED') && {
        text: 'delete',
        icon: 'delete--small',
        isDanger: true,
        // PLAY is missing from the condition above, so a published content has to be unpublished
        // before it can be deleted.
        run: () => this.changeAlone(actions.deleteQuiz(id, title, this.quizStatus())),
      },
    ];
  }

  /**
   * Reads the status signal while `entries` is being computed, which makes the menu depend on it.
   */
  private isIn(...statuses: ContentStatus[]): boolean {
    return statuses.includes(this.quizStatus());
  }

  /** Ticked rows behind the question would suggest that it is about them too. */
  private changeAlone(action: Observable<unknown>): void {
    this.resetCheckboxesValue.emit();
    this.change(action);
  }

  private change(action: Observable<unknown>): void {
    // The actions answer only when they were done, so a declined question or a refusal causes no
    // `refresh`.
    this.whileShown(action).subscribe(() => this.refresh.emit());
  }

  /**
   * The original's type decides first: a step editor type goes to "duplicate" with the copy's id,
   * whatever the host. Other types open in the quiz editor inside the library; elsewhere the copy
   * is emitted. With copy 70 of a manual task the address ends in "duplicate/70?type=MANUAL_TASK".
   */
  private duplicate(): void {
    const type = this.quizContentType();
    this.whileShown(this.actions.duplicateQuiz(this.quizId())).subscribe(copy => {
      if (isStepEditorType(type)) {
        void this.router.navigate([CONTENT_LIBRARY, 'duplicate', copy.appId], { queryParams: { type } });
      } else if (this.isContentLibrary()) {
        const { link, queryParams } = editorLink(copy);
        void this.router.navigate(link, { queryParams });
      } else {
        this.enterEdit.emit(copy);
      }
    });
  }

  /** The action runs to its end in any case, but doesn't follow a user who has gone elsewhere. */
  private whileShown<Answer>(action: Observable<Answer>): Observable<Answer> {
    // `filter` drops a late answer but keeps the subscription. Ending it on destruction, as
    // `takeUntil` would, could cancel a request that is still on its way.
    return action.pipe(filter(() => !this.destroyRef.destroyed));
  }
}
