import { temporaryPages } from '../tools/temporaryPages';

/** Builds the client that all journeys of a run use. */
export default async function buildPages(): Promise<void> {
  process.env.PAGES = await temporaryPages('test');
}
