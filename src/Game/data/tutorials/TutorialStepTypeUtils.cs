/*
 * Converts text to a tutorial step type, with Unknown as fallback.
 */
namespace Marrowick.Game;

public static class TutorialStepTypeUtils
{
    public static TutorialStepType Parse(string? text) => EnumNames.Find(text, TutorialStepType.Unknown);
}
