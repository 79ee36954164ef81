/*
 * Asks observers for the network progress modal and names the endpoint it is about.
 */
namespace Marrowick.Game;

public sealed class InvokeNetworkInProgressModal(Endpoint endpoint) : GameEvent<InvokeNetworkInProgressModal>
{
    public readonly Endpoint endpoint = endpoint;

    public static void Post(Endpoint endpoint) => new InvokeNetworkInProgressModal(endpoint).PostInternal(EVENT_ID);
}
