/*
 * Shows an audience as text in an input and edits it in an overlay menu. The caller's audience
 * flows into a form of the component's own while the menu is closed, the menu's content edits that
 * form, and `closeMenu` settles and emits it. The text is derived from the form and not from the
 * input, so it follows the choice while the menu is still open.
 */
import { CdkTrapFocus, _IdGenerator } from '@angular/cdk/a11y';
import { CdkConnectedOverlay } from '@angular/cdk/overlay';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterRenderEffect,
  booleanAttribute,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { FormBuilder } from '@angular/forms';
import { MatIconButton } from '@angular/material/button';
import { MatFormFieldModule } from '@angular/material/form-field';
import { MatInput, MatInputModule } from '@angular/material/input';
import { TranslatePipe } from '@ngx-translate/core';
import { FormControlErrorComponent } from '@app/shared/forms/form-control-error.component';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import { ShareTargetContentComponent } from './share-target-content.component';
import {
  ShareTargetSelection,
  buildShareTargetForm,
  getTargetNames,
  settleTarget,
} from './share-target-form';

const SHOWN_NAMES = 3;

/** A form field for the audience, chosen in a menu. The caller keeps the audience. */
@Component({
  selector: 'trelva-share-target',
  imports: [
    CdkConnectedOverlay,
    CdkTrapFocus,
    FormControlErrorComponent,
    MatFormFieldModule,
    MatIconButton,
    MatInputModule,
    ShareTargetContentComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './share-target.component.html',
  styleUrl: './share-target.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShareTargetComponent {
  /**
   * While this is undefined the form keeps what it has.
   */
  readonly currentSelectedTarget = input<ShareTargetSelection>();
  /** The form was sent without an audience. */
  readonly isEmpty = input(false, { transform: booleanAttribute });
  readonly allowSharingWithEnterprise = input(false, { transform: booleanAttribute });
  readonly showUsersTab = input(false, { transform: booleanAttribute });
  readonly onlyMyTeams = input(false, { transform: booleanAttribute });
  readonly allowShowTeamsDialog = input(false, { transform: booleanAttribute });
  readonly isDisabled = input(false, { transform: booleanAttribute });
  readonly showMenuAbove = input(false, { transform: booleanAttribute });

  readonly sendShareTargets = output<ShareTargetSelection>();

  protected readonly menuId = inject(_IdGenerator).getId('trelva-share-target-');
  protected readonly form = buildShareTargetForm(inject(FormBuilder));
  protected readonly isOpen = signal(false);
  /**
   * The same element is queried twice: here as the directive, to refresh its error state, and
   * below as the DOM element, to focus it.
   */
  private readonly summary = viewChild.required(MatInput);
  private readonly summaryField = viewChild.required<unknown, ElementRef<HTMLInputElement>>(MatInput, {
    read: ElementRef,
  });
  private readonly overlay = viewChild.required(CdkConnectedOverlay);
  /**
   * Optional, unlike the other queries, because the element exists only while the menu is open.
   */
  private readonly menu = viewChild<ElementRef<HTMLElement>>('menu');
  private readonly selection = controlSignal(
    () => this.form,
    form => form.getRawValue(),
  );
  protected readonly isEnterprise = computed(() => this.selection()?.target === 'ENTERPRISE');
  /**
   * Permanent teams can remain in the list beneath "ENTERPRISE"; they aren't named then.
   */
  private readonly names = computed(() => {
    const selection = this.selection();
    return selection?.target === 'TEAMS' ? getTargetNames(selection) : [];
  });
  /**
   * Five names A to E give "A, B, C" here and "+2" in `others`; with three names or fewer `others`
   * is empty.
   */
  protected readonly firstNames = computed(() => this.names().slice(0, SHOWN_NAMES).join(', '));
  protected readonly others = computed(() =>
    this.names().length > SHOWN_NAMES ? `+${this.names().length - SHOWN_NAMES}` : '',
  );
  /**
   * Both signals are read here and not inside `isErrorState`, so that a change of either makes a
   * new matcher and runs the render effect that depends on it.
   */
  protected readonly errorState = computed(() => {
    const isMissing = this.isEmpty() && !this.selection()?.target;
    return { isErrorState: () => isMissing };
  });
  /**
   * The overlay takes the first position that fits, so the second is the fallback when there is no
   * room.
   */
  protected readonly positions = computed(() => {
    const below = { originX: 'start', originY: 'bottom', overlayX: 'start', overlayY: 'top' } as const;
    const above = { originX: 'start', originY: 'top', overlayX: 'start', overlayY: 'bottom' } as const;
    return this.showMenuAbove() ? [above, below] : [below, above];
  });

  constructor() {
    afterRenderEffect(() => {
      // An input without a form control doesn't look by itself.
      this.errorState();
      this.summary().updateErrorState();
    });
    // Runs again when the menu appears or goes; the cleanup then disconnects the observer of the
    // former element.
    afterRenderEffect(onCleanup => {
      const menu = this.menu()?.nativeElement;
      if (!menu) {
        return;
      }
      // The radio button that the Tab key would reach; the menu itself takes the focus when there
      // is none.
      (menu.querySelector<HTMLElement>('[type=radio]:not([tabindex="-1"])') ?? menu).focus();
      // The choice of teams makes it higher, and would push its title out of a low window.
      const sizes = new ResizeObserver(() => this.overlay().overlayRef.updatePosition());
      sizes.observe(menu);
      onCleanup(() => sizes.disconnect());
    });
    // Only a new audience from the caller runs this. If `isOpen` were tracked as well, closing the
    // menu would run it too and could put the caller's former audience over the fresh choice.
    effect(() => {
      const selected = this.currentSelectedTarget();
      // What the user is choosing right now isn't taken away.
      if (selected && !untracked(this.isOpen)) {
        this.form.setValue({ teams: selected.teams, users: selected.users, target: selected.target });
      }
    });
  }

  protected openMenu(event: Event): void {
    event.preventDefault();
    this.isOpen.set(true);
  }

  closeMenu(): void {
    // Makes a second call harmless: each opening sends once.
    if (this.isOpen()) {
      // Before a dialog opens from the menu, which gives the focus back to where it was.
      const field = this.summaryField().nativeElement;
      // A focused field shows the place of its cursor, which would be the end of a long text.
      field.setSelectionRange(0, 0);
      field.focus();
      // Must come before the emission. The effect skips an audience that arrives while the menu is
      // open and wouldn't run again on closing, so the caller's answer would be lost.
      this.isOpen.set(false);
      // Settled first, so that "TEAMS" without entries is sent as an empty target.
      settleTarget(this.form);
      this.sendShareTargets.emit(this.form.getRawValue());
    }
  }
}
