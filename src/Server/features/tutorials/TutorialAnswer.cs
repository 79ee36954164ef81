/*
 * Carries what the game needs to start and show a tutorial; its unlock conditions, awards and
 * claims are left out, so a new table field is not sent until it is added here.
 */
namespace Marrowick.Server;

/// <summary>Tutorial as sent to the game.</summary>
internal sealed record TutorialAnswer(
    int Id, string Name, bool IsSkippable, string TriggerType, string TriggerValue, string[] Tags,
    TutorialAnswer.Asset[] Assets)
{
    public static TutorialAnswer Of(TutorialTable.Tutorial tutorial) => new(
        tutorial.Id, tutorial.Name, tutorial.IsSkippable, tutorial.TriggerType, tutorial.TriggerValue, tutorial.Tags,
        tutorial.Assets);

    internal sealed record Asset(string Bundle, string Name, string AssetTypeTags);
}
