using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>What Nell shows the player, each thing once, by having him do it.</summary>
internal static partial class Lessons
{
    public static IEnumerable<Lesson> Make() =>
    [
        FirstOrder(),
    ];

    /// <summary>One guest, and all the time in the world. There is only coffee.</summary>
    private static Lesson FirstOrder() => new Lesson("kFirstOrder")
        .Set(["HappinessDecayPercent:float=0", "MaxActiveCustomerCount:int=1"])
        .Free()
        .Await(TutorialActionType.CustomerSpawned)
        .Do(TutorialStepType.PauseLevelTimer)
        .Await(TutorialActionType.CustomerReachedFrontOfLine)
        .Tap("table_1")
        .Await(TutorialActionType.CustomerRequestsOrder)
        .Tap("v1_coffee")
        .Tap("table_1")
        .Await(TutorialActionType.SuccessfullyDeliveredOrder)
        .Tap("table_1")
        .Say()
        .Finish();
}
