import { Injectable } from '@angular/core';
import { Observable, Subject } from 'rxjs';

/** Tells the totals and the list of hosts that seats have changed hands. */
@Injectable({ providedIn: 'root' })
export class VideoConferenceService {
  private readonly listChanges = new Subject<void>();
  private readonly totalChanges = new Subject<void>();

  refreshHostLicenseList(): void {
    this.listChanges.next();
  }

  refreshHostLicenseDetails(): void {
    this.totalChanges.next();
  }

  getUsersWithLicense(): Observable<void> {
    return this.listChanges.asObservable();
  }

  getHostLicenseDetails(): Observable<void> {
    return this.totalChanges.asObservable();
  }
}
