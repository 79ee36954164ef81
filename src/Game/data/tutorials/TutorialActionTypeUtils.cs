/*
 * Converts text to a tutorial action type, with Unknown as fallback.
 */
namespace Marrowick.Game;

public static class TutorialActionTypeUtils
{
    public static TutorialActionType Parse(string? text) => EnumNames.Find(text, TutorialActionType.Unknown);
}
