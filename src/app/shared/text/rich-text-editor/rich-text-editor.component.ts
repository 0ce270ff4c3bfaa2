/*
 * Keeps the HTML of a form control in step with a rich text editor and supplies the tools that
 * change its format. The engine is loaded only after the first render, so `editor` stays undefined
 * for a while, and whatever uses it allows for that. Text flows both ways: what the writer types
 * reaches the control through onInput, and what the form sets reaches the editor through an effect
 * that compares the two first. Since the engine's state is no signal, each transaction raises a
 * counter, and isPressed and isOff read it to be worked out anew.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  afterNextRender,
  booleanAttribute,
  computed,
  effect,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { FormControl } from '@angular/forms';
import { MatIconButton } from '@angular/material/button';
import { MatMenuModule } from '@angular/material/menu';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { DialogService } from '@app/shared/dialogs/dialog/dialog.service';
import { openerLeft } from '@app/shared/dialogs/dialog/opener-left';
import { controlSignal } from '@app/shared/forms/field/control-signal';
import type { IconName } from '@app/shared/media/svg-icon/icon-set';
import { SvgIconComponent } from '@app/shared/media/svg-icon/svg-icon.component';
import type { RichTextLink } from './rich-text-link-dialog.component';
import type { Editor } from './rich-text-engine';
import { BACKGROUND_COLOURS, TEXT_COLOURS } from './colours';

interface Tool {
  label: string;
  icon: IconName;
  run: (editor: Editor) => unknown;
  /** Pressed while the cursor stands in such a text. */
  mark?: string;
  /**
   * Left out where the tool needs no check; isOff then gets undefined, which doesn't count as off.
   */
  canRun?: (editor: Editor) => boolean;
}

/**
 * Neither tool has a mark, so isPressed gives null for them. Both ask the editor first, because
 * there may be no step to undo or redo.
 */
const HISTORY: readonly Tool[] = [
  {
    label: 'undo',
    icon: 'undo--medium',
    run: editor => editor.commands.undo(),
    canRun: editor => editor.can().undo(),
  },
  {
    label: 'redo',
    icon: 'redo--medium',
    run: editor => editor.commands.redo(),
    canRun: editor => editor.can().redo(),
  },
];
const MARKS: readonly Tool[] = [
  {
    label: 'bold',
    icon: 'text-bolder--medium',
    mark: 'bold',
    run: editor => editor.chain().focus().toggleBold().run(),
  },
  {
    label: 'italic',
    icon: 'text-italic--medium',
    mark: 'italic',
    run: editor => editor.chain().focus().toggleItalic().run(),
  },
  {
    label: 'underline',
    icon: 'text-underline--medium',
    mark: 'underline',
    run: editor => editor.chain().focus().toggleUnderline().run(),
  },
  {
    label: 'strikethrough',
    icon: 'text-strikethrough--medium',
    mark: 'strike',
    run: editor => editor.chain().focus().toggleStrike().run(),
  },
];
const REMOVE_FORMATTING: Tool = {
  label: 'remove_formatting',
  icon: 'remove-formatting--medium',
  // Takes away marks such as bold and colours. Lists are nodes, not marks, so they stay.
  run: editor => editor.chain().focus().unsetAllMarks().run(),
};
/**
 * Here `mark` holds the name of a node. That works because isActive takes names of nodes and marks
 * alike.
 */
const BULLET_LIST: Tool = {
  label: 'bulleted_list',
  icon: 'list-bullets--medium',
  mark: 'bulletList',
  run: editor => editor.chain().focus().toggleBulletList().run(),
};
const NUMBER_LIST: Tool = {
  label: 'numbered_list',
  icon: 'list-number--medium',
  mark: 'orderedList',
  run: editor => editor.chain().focus().toggleOrderedList().run(),
};

/** The one field for formatted text; its control holds the text as HTML. */
@Component({
  selector: 'trelva-rich-text-editor',
  imports: [MatIconButton, MatMenuModule, NgTemplateOutlet, SvgIconComponent, TranslatePipe],
  templateUrl: './rich-text-editor.component.html',
  styleUrl: './rich-text-editor.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RichTextEditorComponent {
  private readonly dialogs = inject(DialogService);
  private readonly translate = inject(TranslateService);
  private readonly left = openerLeft();

  readonly editorControl = input.required<FormControl<string | null>>();
  readonly labelText = input<string>();
  /** Already translated. */
  readonly editorPlaceholder = input('');
  readonly height = input('200px');
  readonly showError = input(false, { transform: booleanAttribute });
  readonly showBulletList = input(true, { transform: booleanAttribute });
  readonly showNumberList = input(true, { transform: booleanAttribute });

  private readonly surface = viewChild.required<ElementRef<HTMLElement>>('surface');
  /**
   * Gets the input signal itself, not its value: a required input can't be read yet while the
   * fields are being set up.
   */
  private readonly value = controlSignal(this.editorControl, control => control.value);
  protected readonly isDisabled = controlSignal(this.editorControl, control => control.disabled);

  private readonly editor = signal<Editor | undefined>(undefined);
  /** Counts what happens in the editor, because its state is no signal. */
  private readonly changes = signal(0);

  /** Also while the editor is still loading. */
  protected readonly isIdle = computed(() => !this.editor() || !!this.isDisabled());

  protected readonly textColours = TEXT_COLOURS;
  protected readonly backgroundColours = BACKGROUND_COLOURS;
  protected readonly firstTools = [HISTORY, MARKS];
  protected readonly removeFormatting = [REMOVE_FORMATTING];
  protected readonly listTools = computed(() => [
    ...(this.showBulletList() ? [BULLET_LIST] : []),
    ...(this.showNumberList() ? [NUMBER_LIST] : []),
  ]);

  constructor() {
    // The element that the editor is built on exists only once the view has been rendered.
    afterNextRender(() => void this.start());
    inject(DestroyRef).onDestroy(() => this.editor()?.destroy());
    effect(() => {
      // What the form sets shows in the editor; what the editor wrote is there already.
      const html = this.value() ?? '';
      const editor = this.editor();
      // An empty editor still gives "<p></p>", so it counts as '' here, just as in what it
      // reports. After typing "a" both sides are "<p>a</p>" and nothing is set; setting the
      // content again would disturb the cursor.
      if (editor && html !== (editor.isEmpty ? '' : editor.getHTML())) {
        // Without emitUpdate: false the editor would report this text as input, and the control
        // would turn dirty from a value that the form itself had set.
        editor.commands.setContent(html, { emitUpdate: false });
      }
    });
    // The second argument keeps the editor from reporting an update, so that enabling or disabling
    // the field doesn't make it dirty.
    effect(() => this.editor()?.setEditable(!this.isDisabled(), false));
  }

  protected run(tool: Tool): void {
    const editor = this.editor();
    if (editor) {
      tool.run(editor);
    }
  }

  protected isPressed(tool: Tool): boolean | null {
    // Read only for the dependency: isActive reads no signal, so without this line the answer
    // would stay the same when the cursor moves.
    this.changes();
    return tool.mark ? !!this.editor()?.isActive(tool.mark) : null;
  }

  protected isOff(tool: Tool): boolean {
    this.changes();
    const editor = this.editor();
    // Only a plain false from canRun turns a tool off. Bold has no canRun, so undefined === false
    // leaves it on; undo with nothing to undo gives false === false and is off.
    return this.isIdle() || (editor && tool.canRun?.(editor)) === false;
  }

  /**
   * An empty colour takes the text colour away. While there is no editor the chain is undefined
   * and nothing happens.
   */
  protected colourText(colour: string): void {
    const chain = this.editor()?.chain().focus();
    (colour ? chain?.setColor(colour) : chain?.unsetColor())?.run();
  }

  protected colourBackground(colour: string): void {
    const chain = this.editor()?.chain().focus();
    (colour ? chain?.setBackgroundColor(colour) : chain?.unsetBackgroundColor())?.run();
  }

  protected async editLink(): Promise<void> {
    const editor = this.editor();
    if (!editor) {
      return;
    }
    // Away from a link the attributes are empty, so the dialog starts with no address and a new
    // tab.
    const { href, target } = editor.getAttributes('link');
    const link = await this.dialogs.open(
      () => import('./rich-text-link-dialog.component').then(m => m.RichTextLinkDialogComponent),
      { data: { href: href ?? '', target: target ?? '_blank' }, until: this.left },
    );
    // Without a result the text stays as it is. A result with an empty address still counts,
    // because it takes the link away.
    if (link) {
      this.applyLink(editor, link);
    }
  }

  /**
   * The chain changes nothing in the editor before run(), so the state read further down still
   * holds the writer's own selection.
   */
  private applyLink(editor: Editor, { href, target }: RichTextLink): void {
    // With the cursor somewhere inside a link, this widens the selection to the whole link, so
    // that no part of it keeps the old address.
    const chain = editor.chain().focus().extendMarkRange('link');
    if (!href) {
      chain.unsetLink().run();
    } else if (editor.state.selection.empty && !editor.isActive('link')) {
      // With nothing selected and no link at the cursor, there is no text to turn into a link, so
      // the address itself is inserted as the linked text.
      chain
        .insertContent({ type: 'text', text: href, marks: [{ type: 'link', attrs: { href, target } }] })
        .run();
    } else {
      chain.setLink({ href, target }).run();
    }
  }

  private async start(): Promise<void> {
    // The editor is large, and many forms are left before anyone writes.
    const { createEngine } = await import('./rich-text-engine');
    // Holds the signal, not the control, so the callbacks below write to whichever control is
    // bound when they run.
    const control = this.editorControl;
    this.editor.set(
      createEngine({
        element: this.surface().nativeElement,
        content: control().value ?? '',
        placeholder: this.editorPlaceholder(),
        label: this.translate.instant(this.labelText() ?? (this.editorPlaceholder() || 'text')),
        isEditable: control().enabled,
        onTransaction: () => this.changes.update(count => count + 1),
        onInput: html => {
          // Comes before setValue, so that whoever listens to the value already finds the control
          // dirty.
          control().markAsDirty();
          control().setValue(html);
        },
        onBlur: () => control().markAsTouched(),
      }),
    );
  }
}
