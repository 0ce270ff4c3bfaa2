/*
 * Looks up the icon and the translated name for a badge or a test verdict, and renders nothing for
 * a value without an entry. Callers can thus bind a value without checking it first. The `:empty`
 * rule then removes the host from the layout, so it leaves no gap in a flex row.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PlaySuccess } from '@app/api/model/lot-response-result-dto';
import { Badge } from '@app/api/model/quiz-play-details';
import { TextKey } from '@app/core/language/text-key';
import type { IconName } from '@app/shared/media/svg-icon/icon-set';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';

/**
 * Partial because some values have no sign: 'NOTHING' is looked up as undefined, and the template
 * then skips icon and name.
 */
const AWARDS: Partial<Record<Badge | PlaySuccess, { icon: IconName; label: TextKey }>> = {
  GOLD: { icon: 'badge-gold--m.svg', label: 'badge_gold' },
  SILVER: { icon: 'badge-silver--m.svg', label: 'badge_silver' },
  BRONZE: { icon: 'badge-bronze--m.svg', label: 'badge_bronze' },
  PASSED: { icon: 'circle-check-success--m.svg', label: 'test_passed' },
  FAILED: { icon: 'circle-cross-error--m.svg', label: 'test_not_passed' },
};

/** The sign of a badge or of a test's verdict, with its name; nothing where nothing was won or lost. */
@Component({
  selector: 'trelva-award',
  imports: [SvgIconComponent, TranslatePipe],
  template: `
    @if (award(); as award) {
      <trelva-svg-icon size="medium" [icon]="award.icon" [attr.title]="award.label | translate" />
      <span [class.visually-hidden]="!showText()">{{ award.label | translate }}</span>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: inline-flex;
      align-items: center;
      gap: 4px;
    }

    :host(:empty) {
      display: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AwardComponent {
  readonly kind = input<Badge | PlaySuccess | '' | null>();
  /**
   * Without it the name is only visually hidden, and the icon still carries it as its title.
   */
  readonly showText = input(false, { transform: booleanAttribute });

  /**
   * Any falsy kind is looked up as 'NOTHING', so an unset input and an explicit 'NOTHING' end the
   * same way.
   */
  protected readonly award = computed(() => AWARDS[this.kind() || 'NOTHING']);
}
