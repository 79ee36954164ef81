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
        .Here("table").Show($"{LargeTable}_Parent", wide: 2, high: 2, above: 0.8f)
        .Free()
        .Finish();
}
