using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Its object is seen at one upgrade level of a supply only.</summary>
[PlainView]
public sealed class SupplyLevelActivatorComponent : IComponent
{
    /// <summary>0 means what the station above it makes.</summary>
    public int supplyId;

    public int activeAtSupplyLevel;
}
