using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>About the supper club.</remarks>
internal static partial class Lessons
{
    /// <summary>The game calls it so for as long as the lesson is about it.</summary>
    private const string LargeTable = "FirstMilestone";

    /// <summary>The house opens with it.</summary>
    private static Lesson SupperClub() => new Lesson("kOdalieVaultEvent")
        .Do(TutorialStepType.WaitForDelay, ["delay=0.5"])
        .Say()
        .Free()
        .Do(TutorialStepType.InvokeGameEvent, ["eventType=VVETutorialCompleted"])
        .Finish();

    /// <summary>The first large table has to be waited for. Whoever comes later finds it laid, and needs no word.</summary>
    private static Lesson Milestone() => new Lesson("kOdalieVaultMilestone")
        .Do(TutorialStepType.WaitForDelay, ["delay=1.5"])
        .Do(TutorialStepType.InvokeGameEvent, ["eventType=VVEMilestoneUnlockRename", $"renameName={LargeTable}"])
        .Do(TutorialStepType.RefreshRegisteredObjects)
        .Do(TutorialStepType.HasRegisteredObjectLogicBranch,
            ["objects=Open", "needsToBeActive=true", "onTrue=table", "onFalse=laid"])
        .Here("laid").Do(TutorialStepType.AbortTutorial)
        // Its button and the time lie in the light too, and the bubble stands on the stage.
        .Here("table").Do(TutorialStepType.PlaceHighlightAtElementAndWaitForAnyTap,
            [
                $"entity={LargeTable}_Parent", "highlightPositionOffset=0,0.3", "spotlightScale=2.2,2.6",
                "sbText=tutorial:kOdalieVaultMilestone:1", "sbPosition=0.5,0.72",
            ])
        .Free()
        .Finish();
}
