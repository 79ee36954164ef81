namespace Marrowick.Game;

/// <remarks>
/// Until the player can have read a tutorial's first words, their click wins: it was meant for the screen that they saw.
/// </remarks>
public sealed partial class TutorialManager
{
    private const string VenuePrefix = "Venue_";

    /// <summary>
    /// Called when the player presses a button or Escape. An unread tutorial that would swallow that ends, and waits for the
    /// next visit to its screen, unless the player is doing what it teaches.
    /// </summary>
    internal void GiveWay(string target)
    {
        if (AllowsTap(target))
            return;
        if (m_ActiveTutorial is not { } tutorial)
        {
            foreach (var trigger in m_TriggersToProcess.ToArray())
            {
                if (trigger.triggerType != TutorialTriggerType.Other
                    && GetNextAvailableTutorialFromTrigger(trigger) is { } next && GivesWay(new Tutorial(next)))
                    Withdraw(trigger);
            }
            return;
        }
        if (!tutorial.IsUnread || !GivesWay(tutorial))
            return;
        if (tutorial.HasGiven || tutorial.Concerns(target))
            tutorial.Skip();
        // Whoever has queued it waits until it can no longer start.
        else if (tutorial.Data.tutorialConfig.triggerType == TutorialTriggerType.Other)
            tutorial.OnPreventTutorialStepFinished();
        else
            PostponeActiveTutorial();
    }

    /// <summary>Returns false for tutorials that belong to a shift or to the story, which cannot go on without them.</summary>
    private bool GivesWay(Tutorial tutorial)
    {
        var config = tutorial.Data.tutorialConfig;
        return config.triggerType switch
        {
            TutorialTriggerType.ChangeScene => !config.triggerValue.StartsWith(VenuePrefix, StringComparison.Ordinal),
            TutorialTriggerType.EnterMap => !tutorial.HasCutsceneToPlay(m_SeenCutscenes),
            TutorialTriggerType.PushScene or TutorialTriggerType.EnterStore or TutorialTriggerType.EnterLevelPrescreen
                or TutorialTriggerType.InsufficientCurrency or TutorialTriggerType.Other => true,
            _ => false,
        };
    }
}
