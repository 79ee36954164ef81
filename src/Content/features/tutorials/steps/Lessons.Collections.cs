using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Tutorials about things that the player collects outside of shifts.</remarks>
internal static partial class Lessons
{
    private static Lesson[] MakeCollections() => [Guests(), DailyGoals(), Closet(), Loyalty(), TownHall(), Collections()];

    /// <summary>
    /// Lights the meter and the gift. A light on the button would ask for a tap, although the heart may not be full.
    /// </summary>
    private static Lesson Guests() => AwaitScreen(new Lesson("kGuests"))
        .Show("LevelUpButton", wide: 2.5f, high: 1.75f, above: 1.4f, speakAt: 0.82f)
        .Free()
        .Finish();

    /// <summary>The goals are below the quests of the town.</summary>
    private static Lesson DailyGoals() => AwaitScreen(new Lesson("kDailyGoals"))
        .IfShown("DailyGoalsSlot", then: "goals", otherwise: "other")
        // Another tab is open.
        .Here("other").Do(TutorialStepType.AbortTutorial)
        .Here("goals")
        .Do(TutorialStepType.AutoScrollScrollRectToElement, ["scrollViewName=Slots", "elementName=DailyGoalsSlot"])
        .ShowCard("DailyGoalsSlot", 850, 272, speakAt: 0.87f)
        // Back to the quests: lowest in the view, a goal leaves room for them.
        .Do(TutorialStepType.AutoScrollScrollRectToElement,
            ["scrollViewName=Slots", "elementName=DailyGoalsSlot", "offsetInViewPort=2"])
        .Free()
        .Finish();

    /// <summary>
    /// The oilskin is available from the first day on. Only begins while Nell wears her first outfit, because the player
    /// may have won another one and put it on her.
    /// </summary>
    private static Lesson Closet() => AwaitScreen(new Lesson("kCloset"))
        .IfShown("avatar_item_1_worn", then: "first", otherwise: "dressed")
        .Here("dressed").Do(TutorialStepType.AbortTutorial)
        .Here("first").Tap("avatar_item_3001_button")
        .Free()
        .Finish();

    /// <summary>
    /// Only begins when the guest in sight has a card with a stamp for sale, which is a gift. The book
    /// turns to a guest only after it has opened.
    /// </summary>
    private static Lesson Loyalty() => AwaitScreen(new Lesson("kLoyalty"), "delay=1")
        .IfShown(NewCharacterLibraryVenueLoyaltySlot.CardWithOffer, then: "card", otherwise: "later")
        .Here("later").Do(TutorialStepType.AbortTutorial)
        .Here("card").Do(TutorialStepType.ClaimItem, ["items=coins"])
        .TapCard(NewCharacterLibraryVenueLoyaltySlot.CardWithOffer, 410, 122, speakAt: 0.4f)
        .Do(TutorialStepType.WaitForDelay, ["delay=0.7"])
        .Do(TutorialStepType.RefreshRegisteredObjects)
        .IfShown("Buy stamp", then: "stamp", otherwise: "end")
        .Here("stamp").Tap("Buy stamp", wide: 2.2f, high: 0.8f, speakAt: 0.87f)
        .Here("end").Free()
        .Finish();

    /// <summary>Shows a look that can be bought. The keepsakes explain themselves.</summary>
    private static Lesson TownHall() => AwaitScreen(new Lesson("kTownHall"))
        .Tap("Sets tab", high: 0.5f, from: Side.Bottom, speakAt: 0.23f, speakX: 0.77f)
        .Do(TutorialStepType.WaitForDelay, ["delay=0.7"])
        .Do(TutorialStepType.RefreshRegisteredObjects)
        .Tap("MapSetItemButton301")
        .Free()
        .Finish();

    /// <summary>Only begins while the tab announces something. The first hit on the paper fish is free.</summary>
    private static Lesson Collections() => AwaitScreen(new Lesson("kCollections"))
        .IfShown("Collections news", then: "tab", otherwise: "seen")
        .Here("seen").Do(TutorialStepType.AbortTutorial)
        .Here("tab").Tap("collectionsTab")
        .Do(TutorialStepType.WaitForDelay, ["delay=1.5"])
        .Do(TutorialStepType.RefreshRegisteredObjects)
        .IfShown("collection_free_button_3001", then: "free", otherwise: "end")
        .Here("free").Tap("collection_free_button_3001", wide: 1.5f)
        .Do(TutorialStepType.RemoveBlockAllTaps, ["tutorialComplete=true"])
        .Await(TutorialActionType.PinataBroke)
        .Here("end").Free()
        .Finish();

    /// <summary>Waits until the screen that the player has opened is complete.</summary>
    private static Lesson AwaitScreen(Lesson lesson, string delay = OnceOpen) => lesson
        .Do(TutorialStepType.WaitForDelay, [delay])
        .Do(TutorialStepType.RefreshRegisteredObjects);
}
