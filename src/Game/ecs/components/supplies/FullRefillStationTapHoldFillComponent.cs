using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Fills only as long as a finger rests on it.</summary>
[PlainView]
public sealed class FullRefillStationTapHoldFillComponent : Cloneable, IComponent
{
    public float decayRate = 1;
}
