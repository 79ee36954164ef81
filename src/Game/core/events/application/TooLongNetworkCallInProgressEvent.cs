/*
 * Reports that a network call is taking too long, and gives observers the endpoint that was
 * requested.
 */
namespace Marrowick.Game;

public sealed class TooLongNetworkCallInProgressEvent(Endpoint requestEndPoint)
    : GameEvent<TooLongNetworkCallInProgressEvent>
{
    public readonly Endpoint endpoint = requestEndPoint;

    public static void Post(Endpoint requestEndPoint) =>
        new TooLongNetworkCallInProgressEvent(requestEndPoint).PostInternal(EVENT_ID);
}
