/** What was asked cannot be done. The reason is in Russian: a child or a parent may read it. */
export class Refusal extends Error {
  constructor(
    readonly status: 400 | 401 | 403 | 404 | 409 | 413 | 429,
    reason: string,
  ) {
    super(reason);
  }
}
