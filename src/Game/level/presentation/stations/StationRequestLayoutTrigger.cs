/*
 * Turns a station's state into a guest state and triggers the matching animation of the station's
 * request layout. OnStationState looks up the new state in the authored links, fetches the layout
 * list entity by the id stored on the station entity, and passes both to
 * CustomerRequestLayoutUtils.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Maps the states of a station that makes requests to guest states, so that its order bubble behaves in the same way.
/// </summary>
public sealed class StationRequestLayoutTrigger : DataAsset
{
    [Authored]
    internal StationCustomerStateLink[] m_StationLayoutTriggers =
    [
        new() { key = StationState.WaitingForRequest, value = CustomerState.WaitingForRequest },
        new() { key = StationState.Processing, value = CustomerState.WaitingInLine },
        new() { key = StationState.Vacant, value = CustomerState.WaitingInLine },
        new() { key = StationState.Occupied, value = CustomerState.WaitingInLine },
    ];

    public void OnStationState(GameEntity entity, StationState newState)
    {
        // A state without a link leaves the layout as it is, for example Locked with the default
        // links. If a key occurs twice, the first link wins.
        if (!entity.hasCustomerRequestLayoutTrigger
            || Array.Find(m_StationLayoutTriggers, link => link.key == newState) is not { } found)
            return;
        var context = Contexts.sharedInstance.game;
        var layouts = context.GetEntityWithId(entity.customerRequestLayoutTrigger.layoutListId);
        CustomerRequestLayoutUtils.TriggerAnimation(entity, layouts, found.value, context);
    }

    public sealed class StationCustomerStateLink
    {
        public StationState key;
        public CustomerState value;
    }
}
