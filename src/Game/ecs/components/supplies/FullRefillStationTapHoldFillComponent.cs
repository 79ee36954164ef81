using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Refills only while the player keeps a finger on it.</summary>
[PlainView]
public sealed class FullRefillStationTapHoldFillComponent : Cloneable, IComponent
{
    public float decayRate = 1;
}
