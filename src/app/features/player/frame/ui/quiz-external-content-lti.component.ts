/*
 * Renders a hidden form and an iframe, and submits the one into the other as soon as both are in
 * the page. The form's `target` and the iframe's `name` have to stay the same string, or the
 * answer would open outside the frame.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterNextRender,
  input,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LtiLaunchDTO } from '@app/api/model/lti-launch-dto';
import { LTI_FORM_FIELDS } from '@app/api/model/lti-form-fields';

/** Launches an LTI tool: posts the fields that the server has signed into a frame. */
@Component({
  selector: 'trelva-quiz-external-content-lti',
  imports: [TranslatePipe],
  template: `
    <form #form method="post" target="ltiLaunch" hidden [action]="frameSrc()">
      @for (field of fields; track field[0]) {
        <input type="hidden" [name]="field[0]" [value]="ltiLaunch()?.[field[1]] ?? ''" />
      }
    </form>
    <iframe name="ltiLaunch" allowfullscreen [title]="'learning_content' | translate"></iframe>
  `,
  styles: `
    iframe {
      display: block;
      width: 100%;
      height: 100%;
      border: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QuizExternalContentLtiComponent {
  /**
   * A field that is missing here is still posted, as an empty string.
   */
  readonly ltiLaunch = input<Partial<LtiLaunchDTO>>();
  readonly frameSrc = input.required<string>();

  private readonly form = viewChild.required<ElementRef<HTMLFormElement>>('form');
  protected readonly fields = LTI_FORM_FIELDS;

  constructor() {
    // Waits for the rendered fields and runs once, so inputs that change later don't launch again.
    afterNextRender(() => this.form().nativeElement.submit());
  }
}
