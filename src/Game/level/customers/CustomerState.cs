/*
 * Lists the states of a party of guests, which CustomerUtils groups into phases such as in line,
 * active or leaving. None is the default value and also stands for a missing party.
 */
namespace Marrowick.Game;

public enum CustomerState
{
    None,
    WaitingInLine,
    ReadyToTravel,
    Traveling,
    ThinkingAboutRequest,
    Requesting,
    WaitingForRequest,
    Consuming,
    TravelingBack,
    Leaving,
    Left,
    ReadyToSwap,
    Sleeping,
    RequestingSomethingHeld,
    SpaActivity,
    NightclubActivity,
    StationWaitingForRequest,
    Cheering,
    PhotoBoothActivityWaiting,
    PhotoBoothActivityProcessing,
    FrozenWhileWaitingForRequest,
    PlayingArcade,
    BreakDoor,
    BreakTable,
}
