using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Derives the station's state from that of its guests.</summary>
[PlainView]
public sealed class StationStateCustomerTriggerComponent : Cloneable, IComponent
{
    public TriggerInfo[] triggers = [];

    public sealed class TriggerInfo
    {
        public CustomerState customerTrigger;
        public StationState stationState;
    }
}
