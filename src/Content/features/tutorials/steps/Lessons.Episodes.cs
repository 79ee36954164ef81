using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Tutorials about episodes and their rewards.</remarks>
internal static partial class Lessons
{
    private static Lesson[] MakeEpisodes() => [SecretMenu()];

    private static Lesson SecretMenu() => new Lesson("kSecretMenu")
        .Free()
        .Await(TutorialActionType.PushScene, "SecretMenuModal")
        .Do(TutorialStepType.WaitForDelay, ["delay=1.5"])
        .Do(TutorialStepType.RefreshRegisteredObjects)
        .ShowCard("SecretMenuMeter", 420, 56, speakAt: 0.5f)
        .Free()
        .Finish();
}
