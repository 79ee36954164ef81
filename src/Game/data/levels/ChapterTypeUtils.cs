/*
 * Turns the type text of a chapter into a ChapterType. Matching is case-sensitive: "nipEvent"
 * gives NIPEvent, while "NIPEvent" is logged as an error and gives None instead of throwing.
 */
namespace Marrowick.Game;

public static class ChapterTypeUtils
{
    public static ChapterType Parse(string text)
    {
        switch (text)
        {
            case "story": return ChapterType.Story;
            case "nipEvent": return ChapterType.NIPEvent;
            case "episode": return ChapterType.Episode;
            case "cooking": return ChapterType.Cooking;
            default:
                DebugUtils.LogError($"Unknown chapter type '{text}'! Do you need to add an enum case for this?");
                return ChapterType.None;
        }
    }
}
