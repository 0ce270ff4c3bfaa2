import { Pipe, PipeTransform } from '@angular/core';
import { ContentProgressDTO } from '@app/api/model/module-progress-details-dto';

/** "ESP-1 - Your first shot", or the title alone. */
@Pipe({ name: 'contentLabel' })
export class ContentLabelPipe implements PipeTransform {
  transform({ learningContentExternalId: code, learningContentTitle: title }: ContentProgressDTO): string {
    return code ? `${code} - ${title}` : title;
  }
}
