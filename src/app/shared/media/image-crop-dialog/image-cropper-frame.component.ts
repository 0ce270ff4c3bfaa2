/*
 * Wraps the cropper of ngx-image-cropper, so that a host gives it a file and a shape and gets back
 * a blob. When the cropper reports its size, the starting frame is computed, set and announced
 * through placed; an image that can't be loaded is announced through failed. Automatic cropping is
 * off, so a result is made only when the host calls crop, which should wait for placed.
 */
import { ChangeDetectionStrategy, Component, input, output, signal, viewChild } from '@angular/core';
import { CropperPosition, Dimensions, ImageCropperComponent } from 'ngx-image-cropper';

/**
 * Part of the largest fitting frame that is used at first, which leaves a margin to drag the frame
 * into.
 */
const SHARE_AT_START = 0.9;

/** The image with the frame that cuts it. */
@Component({
  selector: 'trelva-image-cropper-frame',
  imports: [ImageCropperComponent],
  template: `
    <image-cropper
      output="blob"
      [imageFile]="imageFile()"
      [aspectRatio]="aspectRatio()"
      [maintainAspectRatio]="true"
      [containWithinAspectRatio]="false"
      [autoCrop]="false"
      [format]="format()"
      [imageQuality]="90"
      [backgroundColor]="backgroundColor()"
      [cropper]="frame()"
      [imageAltText]="imageFile().name"
      (cropperReady)="placeFrame($event)"
      (loadImageFailed)="failed.emit()"
    />
  `,
  styles: `
    image-cropper {
      max-height: 50vh;
      padding: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ImageCropperFrameComponent {
  readonly imageFile = input.required<File>();
  readonly aspectRatio = input.required<number>();
  readonly format = input.required<'png' | 'webp' | 'jpeg'>();
  /** Fills what is transparent; without it, that stays so. */
  readonly backgroundColor = input<string>();

  readonly failed = output();
  /** From now on the image can be cut. */
  readonly placed = output();

  private readonly cropper = viewChild.required(ImageCropperComponent);
  /**
   * Undefined until the cropper is ready, as the frame can't be computed without the size of the
   * image.
   */
  protected readonly frame = signal<CropperPosition | undefined>(undefined);

  /**
   * Cuts along the frame as it stands at the moment of the call. The answer may be empty, and a
   * rejection goes on to the caller, so both have to be handled there.
   */
  async crop(): Promise<Blob | null | undefined> {
    return (await this.cropper().crop('blob'))?.blob;
  }

  protected placeFrame({ width, height }: Dimensions): void {
    // The height is turned into the width it would allow, and the smaller one wins, so the frame
    // fits both ways. For 1000 by 600 and a ratio of 1 that is 0.9 * 600 = 540.
    const frameWidth = SHARE_AT_START * Math.min(width, height * this.aspectRatio());
    const frameHeight = frameWidth / this.aspectRatio();
    // Half of what is left over goes to each side. In the same example x runs from 230 to 770 and
    // y from 30 to 570.
    const x1 = (width - frameWidth) / 2;
    const y1 = (height - frameHeight) / 2;
    this.frame.set({ x1, y1, x2: x1 + frameWidth, y2: y1 + frameHeight });
    // Only after the frame is set, so that a host that reacts to it finds the frame in place.
    this.placed.emit();
  }
}
