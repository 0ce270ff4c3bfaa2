/*
 * Lets the user search for a session, search for a task or type a link, and shows the matching
 * field below the chosen radio button. The first choice is read from the form that is passed in:
 * from which control is enabled and from the type of the linked record. A click then overrides it,
 * empties the form and switches the controls to match.
 */
import { ChangeDetectionStrategy, Component, inject, input, linkedSignal } from '@angular/core';
import { MatDivider } from '@angular/material/divider';
import { MatRadioModule } from '@angular/material/radio';
import { TaskbaseContentDTO } from '@app/api/model/taskbase-content-dto';
import { TaskbaseApiService } from '@app/api/taskbase/taskbase-api.service';
import { APP_CONSTANTS } from '@app/core/util/constants';
import { FormSimpleInputComponent } from '@app/shared/forms/form-simple-input/form-simple-input.component';
import { URL_ERRORS } from '@app/shared/forms/url-scheme-validator';
import { SingleChoiceComponent } from '@app/shared/pickers/single-choice/single-choice.component';
import { TranslatePipe } from '@ngx-translate/core';
import { TaskbaseStructureForm, useShareLink } from './taskbase-form';

/**
 * "LINK" is no type of a record, so it is added where a choice is meant.
 */
type MaterialType = TaskbaseContentDTO['type'];

/** What a Taskbase content points at: a session or a task that is searched for, or a link. */
@Component({
  selector: 'trelva-taskbase-structure-form',
  imports: [FormSimpleInputComponent, MatDivider, MatRadioModule, SingleChoiceComponent, TranslatePipe],
  template: `
    @let fields = form().controls;
    <h2 id="taskbase-choice">{{ 'link_a_session_or_task_from_taskbase' | translate }}</h2>
    <!-- The buttons are listened to: the group would also hear the "change" of the fields inside it. -->
    <mat-radio-group aria-labelledby="taskbase-choice" [value]="choice()">
      @for (kind of kinds; track kind.type) {
        <mat-radio-button [value]="kind.type" (change)="radioGroupOnChange(kind.type)">{{
          kind.label | translate
        }}</mat-radio-button>
        @if (choice() === kind.type) {
          <trelva-single-choice
            class="chosen"
            isPaged
            [control]="fields.taskbaseContentDTO"
            labelText="search"
            [nameOf]="titleOf"
            [placeholder]="kind.hint"
            [search]="kind.search"
          >
            <ng-template let-item>
              {{ item.title }}
              @if (item.status) {
                <span class="tag">{{ item.status | translate }}</span>
              }
            </ng-template>
          </trelva-single-choice>
        }
      }
      <mat-divider />
      <mat-radio-button value="LINK" (change)="radioGroupOnChange('LINK')">{{
        'direct_share_link' | translate
      }}</mat-radio-button>
      @if (choice() === 'LINK') {
        <trelva-form-simple-input
          class="chosen"
          inputType="url"
          labelText="share_link_address"
          placeholder="https://..."
          [errorTexts]="urlErrors"
          [inputField]="fields.launchUrl"
        />
      }
    </mat-radio-group>
  `,
  styles: `
    :host,
    mat-radio-group {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 4px;
    }

    h2 {
      font: var(--mat-sys-title-medium);
    }

    .chosen {
      margin: 0 0 12px 33px;
    }
  `,
  host: { class: 'card' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TaskbaseStructureFormComponent {
  private readonly taskbaseApi = inject(TaskbaseApiService);

  readonly form = input.required<TaskbaseStructureForm>();

  protected readonly urlErrors = URL_ERRORS;
  /**
   * The search functions are made once here, so the template passes the same function at each
   * check instead of a new one. The literal types let kind.type fit the choice.
   */
  protected readonly kinds = [
    {
      type: 'SESSION',
      label: 'session',
      hint: 'search_and_link_a_session',
      search: this.searchFor('SESSION'),
    },
    { type: 'TASK', label: 'task', hint: 'search_and_link_a_task', search: this.searchFor('TASK') },
  ] as const;
  /**
   * An enabled link gives LINK, a linked task gives TASK, and nothing linked gives SESSION. It is
   * worked out anew when another form is passed in, but not when a control of the same form is
   * enabled or filled, as these are no signals. That is why a click sets it by hand.
   */
  protected readonly choice = linkedSignal((): MaterialType | 'LINK' => {
    const { launchUrl, taskbaseContentDTO } = this.form().controls;
    return launchUrl.enabled ? 'LINK' : (taskbaseContentDTO.value?.type ?? 'SESSION');
  });

  protected readonly titleOf = ({ title }: TaskbaseContentDTO) => title;

  protected radioGroupOnChange(choice: MaterialType | 'LINK'): void {
    this.choice.set(choice);
    // Session and task share one control: without the reset, a session picked earlier would stay
    // linked after a change to TASK.
    this.form().reset();
    useShareLink(this.form(), choice === 'LINK');
    // Has to come after the reset, which makes the form pristine. The structure step fills a
    // pristine form from stored content and would overwrite the new choice.
    this.form().markAsDirty();
  }

  /**
   * Fixes the type and leaves text and page to the picker, so that each kind finds only its own
   * records.
   */
  private searchFor(type: MaterialType) {
    return (text: string, page: number) =>
      this.taskbaseApi.getTaskbaseContentsUsingGET(text, type, page, APP_CONSTANTS.pageSize);
  }
}
