/*
 * Signature for handlers told of a chapter change; either chapter can be null.
 */
namespace Marrowick.Game;

public delegate void VenueChapterChanged(Chapter? previousChapter, Chapter? nextChapter);
