using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Tutorials about episodes and their rewards.</remarks>
internal static partial class Lessons
{
    private static Lesson[] MakeEpisodes() => [SecretMenu()];

    private static Lesson SecretMenu() => new Lesson("kSecretMenu")
        .Do(TutorialStepType.WaitForDelay, ["delay=0.7"])
        .Do(TutorialStepType.RefreshRegisteredObjects)
        // The window has only this button, and its text must stay readable.
        .Do(TutorialStepType.BlockAllTaps)
        .Do(TutorialStepType.WhitelistTaps, ["entities=Open the menu"])
        .Do(TutorialStepType.WaitForTaps, ["entities=Open the menu"])
        .Await(TutorialActionType.PushScene, "SecretMenuModal")
        .Do(TutorialStepType.WaitForDelay, ["delay=1.5"])
        .Do(TutorialStepType.RefreshRegisteredObjects)
        .Do(TutorialStepType.PlaceHighlightAtElementAndWaitForAnyTap,
            ["entity=SecretMenuMeter", "spotlightScale=4.5,1.2", "sbText=tutorial:kSecretMenu:1", "sbPosition=0.5,0.5"])
        .Free()
        .Finish();
}
