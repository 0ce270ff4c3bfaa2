import { _IdGenerator } from '@angular/cdk/a11y';
import {
  ChangeDetectionStrategy,
  Component,
  booleanAttribute,
  inject,
  input,
  linkedSignal,
  output,
} from '@angular/core';

/** The part of a panel that stays visible and opens it. */
@Component({
  selector: 'trelva-expansion-panel-header',
  template: '<ng-content />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExpansionPanelHeaderComponent {}

/** Stands below the body and opens the panel too. */
@Component({
  selector: 'trelva-expansion-panel-footer',
  template: '<ng-content />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExpansionPanelFooterComponent {}

/**
 * A block whose body opens and closes by a click on its header or footer. It has no look of its own.
 * A control in the header that must not toggle it stops its click.
 */
@Component({
  selector: 'trelva-expansion-panel',
  template: `
    <!-- Keyboards use the button, whose click arrives here as well. -->
    <!-- eslint-disable-next-line @angular-eslint/template/click-events-have-key-events, @angular-eslint/template/interactive-supports-focus -->
    <div class="area" [class.toggles]="!isDisabled()" (click)="toggle()">
      <!-- eslint-disable-next-line @angular-eslint/template/elements-content -- the header is its name -->
      <button
        type="button"
        class="visually-hidden"
        [disabled]="isDisabled()"
        [attr.aria-expanded]="isOpen()"
        [attr.aria-controls]="bodyId"
        [attr.aria-labelledby]="headerId"
      ></button>
      <div [id]="headerId"><ng-content select="trelva-expansion-panel-header" /></div>
    </div>
    <div [id]="bodyId" [hidden]="!isOpen()"><ng-content /></div>
    <!-- eslint-disable-next-line @angular-eslint/template/click-events-have-key-events, @angular-eslint/template/interactive-supports-focus -->
    <div [class.toggles]="!isDisabled()" (click)="toggle()">
      <ng-content select="trelva-expansion-panel-footer" />
    </div>
  `,
  styles: `
    :host {
      display: block;
    }

    .area {
      position: relative;
      border-radius: 8px;

      &:has(> button:focus-visible) {
        outline: 2px solid var(--mat-sys-primary);
        outline-offset: 2px;
      }
    }

    .toggles {
      cursor: pointer;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExpansionPanelComponent {
  readonly isExpanded = input(false, { transform: booleanAttribute });
  readonly isDisabled = input(false, { transform: booleanAttribute });
  readonly expanded = output<boolean>();

  protected readonly isOpen = linkedSignal(() => this.isExpanded());

  private readonly ids = inject(_IdGenerator);
  protected readonly headerId = this.ids.getId('trelva-expansion-panel-header-');
  protected readonly bodyId = this.ids.getId('trelva-expansion-panel-body-');

  toggle(): void {
    if (!this.isDisabled()) {
      this.isOpen.update(isOpen => !isOpen);
      this.expanded.emit(this.isOpen());
    }
  }
}
