using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Tutorials about the fish van.</remarks>
internal static partial class Lessons
{
    private const string Pan = "v10_left_pan_1", Block = "v10_block_1", FriedFish = "1003", Lemonade = "1007";

    /// <summary>Place of the bubbles, over stations that are still locked: guests and the pan stay visible.</summary>
    private const float OnLocked = 0.25f, RightOfPan = 0.76f;

    /// <summary>
    /// The first shift leads to the first roll, which the first guest orders. Begins with the first moment of play: a fish
    /// that the player had put into the pan before would burn behind the bubble.
    /// </summary>
    private static Lesson FishVan() => new Lesson("kCookingEvent")
        .Free()
        .Set(s_OneGuest)
        .AwaitPlay()
        .Tap("v10_crate_1", above: 0.5f, wide: 1.6f, speakAt: OnLocked, speakX: RightOfPan)
        .Do(TutorialStepType.PlaceHighlightAtEntity, [$"entity={Pan}", "positionOffset=0,0.6", "spotlightScale=1.6,1"])
        .Do(TutorialStepType.WaitForSupply, [$"supplyId={FriedFish}"])
        .Do(TutorialStepType.WaitForDelay, ["delay=0.2"])
        // Keeps the fish from burning while the player reads.
        .Do(TutorialStepType.SetPauseStateToEntity, [$"entities={Pan}"])
        .Do(TutorialStepType.DestroyActiveHighlight)
        .Tap(Pan, above: 0.6f, wide: 1.6f, speakAt: OnLocked, speakX: RightOfPan)
        .Do(TutorialStepType.SetPauseStateToEntity, [$"entities={Pan}", "isPaused=false"])
        .Await(TutorialActionType.CustomerRequestsOrder)
        .Do(TutorialStepType.WaitForDelay, ["delay=0.7"])
        .Tap("v10_left_board_1", above: 0.6f, wide: 1.6f, speakAt: OnLocked, speakX: RightOfPan)
        .Do(TutorialStepType.WaitForDelay, ["delay=1"])
        .Light("v10_barrel_1", above: 1.2f, wide: 1.8f, high: 2.2f, from: Side.Right, speakAt: OnLocked, speakX: RightOfPan)
        .Await(TutorialActionType.StationRefilled, Lemonade)
        .PutOut()
        .Free()
        .Finish();

    /// <summary>
    /// Belongs to the first shift with fries: unlike fish, a potato takes several clicks. A better block needs fewer.
    /// </summary>
    private static Lesson Fries() => new Lesson("kFries")
        .Free()
        .Set(s_OneGuest)
        .AwaitPlay()
        .IfShown(Block, then: "sack", otherwise: "end")
        .Here("sack").Tap("v10_sack_1", above: 0.5f, wide: 1.3f, from: Side.Top, speakAt: OnLocked, speakX: RightOfPan)
        .Do(TutorialStepType.WaitForDelay, ["delay=0.6"])
        .Light(Block, above: 0.5f, wide: 1.4f, high: 1, from: Side.Top, speakAt: OnLocked, speakX: RightOfPan)
        .Do(TutorialStepType.WaitForTaps, [$"entities={Block}"])
        .Do(TutorialStepType.WaitForTaps, [$"entities={Block}"])
        .Do(TutorialStepType.WaitForTaps, [$"entities={Block}"])
        .PutOut()
        .Here("end").Free()
        .Finish();
}
