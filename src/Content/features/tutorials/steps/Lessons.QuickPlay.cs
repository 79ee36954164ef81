using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Tutorials about quick play, after the story.</remarks>
internal static partial class Lessons
{
    private static Lesson QuickPlay() => new Lesson("kInfiniteMode")
        .Free()
        .Do(TutorialStepType.PushScene,
            [$"bundle={ScenePaths.kInfiniteModeUnlocked.bundle}", $"scene={ScenePaths.kInfiniteModeUnlocked.name}"])
        .Await(TutorialActionType.PopScene, ScenePaths.kInfiniteModeUnlocked.name!)
        .Finish();

    /// <summary>Points at the next shift, whose window shows both meters. The player may also choose a place in town.</summary>
    private static Lesson Digs() => new Lesson("kVovadazMode")
        .Do(TutorialStepType.WaitForDelay, ["delay=0.5"])
        .Do(TutorialStepType.RefreshRegisteredObjects)
        .Free()
        .Point("Play", wide: 1.9f)
        .Await(TutorialActionType.PushScene, ScenePaths.kInfiniteQuickPlayLevelIntro.name!)
        .Do(TutorialStepType.DestroyActiveArrow)
        .Do(TutorialStepType.RemoveTutorialSpeechBubble)
        .Do(TutorialStepType.WaitForDelay, ["delay=1"])
        .Do(TutorialStepType.RefreshRegisteredObjects)
        .Show("Biscuits", wide: 1.2f, high: 1.6f)
        .Show("Chest", wide: 1.4f, high: 1.4f)
        .Free()
        .Finish();
}
