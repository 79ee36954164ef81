using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Knows how far the first in line must have come before he can be shown to a table.</summary>
public sealed class CustomerTravelPermitter : ASingleton<CustomerTravelPermitter>
{
    /// <summary>None: anywhere on the screen will do.</summary>
    public Collider? ReadyToTravelBounds { get; set; }
}
