/*
 * Derives the permissions' type from the selector, so both change together.
 */
import type { selectNewsPermissions } from '@app/core/store';

export type NewsPermissions = ReturnType<typeof selectNewsPermissions>;
