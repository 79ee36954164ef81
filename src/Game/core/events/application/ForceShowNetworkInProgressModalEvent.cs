/*
 * Asks observers to show the network progress modal, or to hide it when Show is false.
 */
namespace Marrowick.Game;

public sealed class ForceShowNetworkInProgressModalEvent(bool show) : GameEvent<ForceShowNetworkInProgressModalEvent>
{
    public readonly bool Show = show;

    public static void Post(bool show) => new ForceShowNetworkInProgressModalEvent(show).PostInternal(EVENT_ID);
}
