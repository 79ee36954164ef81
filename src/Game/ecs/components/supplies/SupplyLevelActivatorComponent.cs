using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Shows its object only at one upgrade level of a supply.</summary>
[PlainView]
public sealed class SupplyLevelActivatorComponent : IComponent
{
    /// <summary>0 for the supply made by the station above it.</summary>
    public int supplyId;

    public int activeAtSupplyLevel;
}
