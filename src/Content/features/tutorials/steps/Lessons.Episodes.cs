using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Tutorials about episodes and their rewards.</remarks>
internal static partial class Lessons
{
    private static Lesson[] MakeEpisodes() => [SecretMenu(), Lanterns()];

    private static Lesson SecretMenu() => new Lesson("kSecretMenu")
        .Do(TutorialStepType.WaitForDelay, ["delay=0.7"])
        .Do(TutorialStepType.RefreshRegisteredObjects)
        .Tap("Open the menu", wide: 2.2f)
        .Await(TutorialActionType.PushScene, "SecretMenuModal")
        .Do(TutorialStepType.WaitForDelay, ["delay=1.5"])
        .Do(TutorialStepType.RefreshRegisteredObjects)
        .Do(TutorialStepType.PlaceHighlightAtElementAndWaitForAnyTap,
            ["entity=SecretMenuMeter", "spotlightScale=4.5,1.2", "sbText=tutorial:kSecretMenu:2", "sbPosition=0.5,0.5"])
        .Free()
        .Finish();

    /// <summary>After the first shift that has earned some.</summary>
    private static Lesson Lanterns() => new Lesson("kPassiveCurrencyOutro")
        .Free()
        .Await(TutorialActionType.LevelOutroPhaseShown, "2")
        .Do(TutorialStepType.WaitForDelay, ["delay=1.5"])
        .Do(TutorialStepType.RefreshRegisteredObjects)
        .IfShown("EpisodeRewardTile", then: "tile", otherwise: "none")
        .Here("none").Do(TutorialStepType.AbortTutorial)
        .Here("tile").Do(TutorialStepType.PlaceHighlightAtElementAndWaitForAnyTap,
            [
                "entity=EpisodeRewardTile", "sbText=tutorial:kPassiveCurrencyOutro:1",
                "sbEntity=EpisodeRewardTile",
            ])
        .Free()
        .Finish();
}
