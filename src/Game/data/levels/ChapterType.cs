/*
 * Kinds of chapter; None stands for text that ChapterTypeUtils.Parse does not recognise.
 */
namespace Marrowick.Game;

public enum ChapterType
{
    None,
    Story,
    NIPEvent,
    Episode,
    Cooking,
}
