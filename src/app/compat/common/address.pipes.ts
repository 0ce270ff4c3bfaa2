import { Pipe, PipeTransform, inject } from '@angular/core';
import { DomSanitizer, SafeResourceUrl } from '@angular/platform-browser';

/** Makes a web address of what was typed without its scheme. */
@Pipe({ name: 'urlDetected' })
export class UrlDetectedPipe implements PipeTransform {
  transform(value: string | null | undefined): string {
    return !value || /^https?:\/\//i.test(value) ? (value ?? '') : `http://${value}`;
  }
}

/** Lets a frame load one of the client's own addresses. Any other gives it an empty page. */
@Pipe({ name: 'trustedResource' })
export class TrustedResourcePipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(address: string | null | undefined): SafeResourceUrl {
    return this.sanitizer.bypassSecurityTrustResourceUrl(address && isOwn(address) ? address : 'about:blank');
  }
}

function isOwn(address: string): boolean {
  const url = URL.canParse(address, document.baseURI) ? new URL(address, document.baseURI) : undefined;
  // Not by origin: in the phone app the client's is "null", like that of "javascript:…".
  return url?.protocol === location.protocol && url.host === location.host;
}
