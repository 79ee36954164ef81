using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>About what the player collects beside the shifts.</remarks>
internal static partial class Lessons
{
    private static Lesson[] MakeCollections() => [TownHall()];

    /// <summary>He goes in by himself, and sees a look that he can buy.</summary>
    private static Lesson TownHall() => new Lesson("kTownHall")
        .Free()
        .Do(TutorialStepType.MoveMapCamera, ["panPosition=4.5,-2.6,0"])
        .Point("hall-sign").Await(TutorialActionType.TownHallLoaded)
        .Do(TutorialStepType.DestroyActiveArrow)
        .Do(TutorialStepType.RemoveTutorialSpeechBubble)
        .Do(TutorialStepType.WaitForDelay, ["delay=1"])
        .Do(TutorialStepType.RefreshRegisteredObjects)
        .Say()
        .Tap("Sets tab")
        .Do(TutorialStepType.WaitForDelay, ["delay=0.7"])
        .Do(TutorialStepType.RefreshRegisteredObjects)
        .Tap("MapSetItemButton301")
        .Free()
        .Finish();
}
