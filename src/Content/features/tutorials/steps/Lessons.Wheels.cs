using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Tutorials about the prize wheels.</remarks>
internal static partial class Lessons
{
    /// <summary>
    /// Follows their introduction in town. Ends at once for who has closed that, or has no spin left.
    /// </summary>
    private static Lesson PrizeWheels() => new Lesson("kGGWEvent")
        .Do(TutorialStepType.WaitForDelay, ["delay=1.2"])
        .Do(TutorialStepType.RefreshRegisteredObjects)
        .IfShown("Spin uncommon", then: "spin", otherwise: "end")
        .Here("spin").Tap("Spin uncommon")
        .Await(TutorialActionType.ChangeScene, "GGWUncommonWheel")
        .Here("end").Free()
        .Do(TutorialStepType.InvokeGameEvent, ["eventType=GGWTutorialCompleted"])
        .Finish();
}
