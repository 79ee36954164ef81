using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>About what comes after the story.</remarks>
internal static partial class Lessons
{
    private static Lesson QuickPlay() => new Lesson("kInfiniteMode")
        .Free()
        .Do(TutorialStepType.PushScene,
            [$"bundle={ScenePaths.kInfiniteModeUnlocked.bundle}", $"scene={ScenePaths.kInfiniteModeUnlocked.name}"])
        .Await(TutorialActionType.PopScene, ScenePaths.kInfiniteModeUnlocked.name!)
        .Finish();
}
