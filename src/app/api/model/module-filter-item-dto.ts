/** A section or content by which a module's report can be narrowed. */
export interface ModuleFilterItemDTO {
  id: number;
  title: string;
}
