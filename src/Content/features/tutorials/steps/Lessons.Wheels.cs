using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Tutorials about the prize wheels.</remarks>
internal static partial class Lessons
{
    /// <summary>Follows their introduction in town. Skipped when no spin is left.</summary>
    private static Lesson PrizeWheels() => new Lesson("kGGWEvent")
        .Do(TutorialStepType.InvokeGameEvent, ["eventType=OpenGGWTabs"])
        .Await(TutorialActionType.GGWCardsViewOpened)
        .Do(TutorialStepType.WaitForDelay, ["delay=0.7"])
        .Do(TutorialStepType.RefreshRegisteredObjects)
        .IfShown("Spin uncommon", then: "spin", otherwise: "end")
        .Here("spin").Tap("Spin uncommon")
        .Await(TutorialActionType.ChangeScene, "GGWUncommonWheel")
        .Here("end").Free()
        .Do(TutorialStepType.InvokeGameEvent, ["eventType=GGWTutorialCompleted"])
        .Finish();
}
