/*
 * Converts text to a tutorial trigger type, with kUnknown as fallback.
 */
namespace Marrowick.Game;

public static class TutorialTriggerTypeUtils
{
    public static TutorialTriggerType Parse(string? text) => EnumNames.Find(text, TutorialTriggerType.kUnknown);
}
