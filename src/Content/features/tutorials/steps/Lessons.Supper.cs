using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Tutorials about the supper club.</remarks>
internal static partial class Lessons
{
    /// <summary>Name that the game gives the table during the tutorial.</summary>
    private const string LargeTable = "FirstMilestone";

    /// <summary>Introduces the supper club when it opens.</summary>
    private static Lesson SupperClub() => new Lesson("kOdalieVaultEvent")
        .Do(TutorialStepType.WaitForDelay, [OnceOpen])
        // Below the sign of the greenhouse, wherever the camera is.
        .Say(height: 0.24f)
        .Free()
        .Do(TutorialStepType.InvokeGameEvent, ["eventType=VVETutorialCompleted"])
        .Finish();

    /// <summary>Explains that the first large table has to be waited for. Skipped when it is ready already.</summary>
    private static Lesson Milestone() => AwaitScreen(new Lesson("kOdalieVaultMilestone"), "delay=1.5")
        .Do(TutorialStepType.InvokeGameEvent, ["eventType=VVEMilestoneUnlockRename", $"renameName={LargeTable}"])
        .Do(TutorialStepType.RefreshRegisteredObjects)
        .IfShown(SupperTables.Countdown, then: "table", otherwise: "laid")
        .Here("laid").Do(TutorialStepType.AbortTutorial)
        // The light includes the countdown, and the bubble stands on the stage.
        .Here("table").Do(TutorialStepType.PlaceHighlightAtElementAndWaitForAnyTap,
            [
                $"entity={LargeTable}_Parent", "highlightPositionOffset=0,0.3", "spotlightScale=2.2,2.6",
                "sbText=tutorial:kOdalieVaultMilestone:1", "sbPosition=0.5,0.72",
            ])
        .Free()
        .Finish();
}
