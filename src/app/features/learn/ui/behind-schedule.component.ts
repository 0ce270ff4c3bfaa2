/*
 * Renders a fixed warning tag, an icon beside a translated text; it takes no input, so the parent
 * decides when it applies by rendering it or leaving it out.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'trelva-behind-schedule',
  imports: [SvgIconComponent, TranslatePipe],
  template: `<trelva-svg-icon icon="warning--xsmall" />{{ 'behind_schedule' | translate }}`,
  styles: `
    :host {
      display: inline-flex;
      align-items: center;
      gap: 4px;
    }
  `,
  host: { class: 'tag warning' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BehindScheduleComponent {}
