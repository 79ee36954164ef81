using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Area that the first party in line must have reached before it can be seated.</summary>
public sealed class CustomerTravelPermitter : ASingleton<CustomerTravelPermitter>
{
    /// <summary>Null for the whole screen.</summary>
    public Collider? ReadyToTravelBounds { get; set; }
}
