import { renewDocument } from './renewDocument'

/**
 * Code that comes later than its page: `lateCode(() => import('./Viewer'))`. What does not arrive is asked for again, then
 * looked for with a new document. Fails with `LostCode` where neither helps: then say so beside what is there, not in its place.
 */
export async function lateCode<Part>(load: () => Promise<Part>, options?: Parameters<typeof renewDocument>[0]): Promise<Part> {
  try {
    return await load().catch(load)
  } catch (reason) {
    console.error(reason)
    const renewal = await renewDocument(options)
    // The new document is on its way; this one has nothing more to say.
    if (renewal === 'begun') return new Promise(() => {})
    throw new LostCode(renewal === 'offline')
  }
}

export class LostCode extends Error {
  constructor(readonly isOffline: boolean) {
    super('Code did not arrive')
  }
}
