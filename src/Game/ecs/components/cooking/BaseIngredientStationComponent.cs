using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Where a cooked dish begins.</summary>
[PlainView]
public sealed class BaseIngredientStationComponent : Cloneable, IComponent
{
    public int supplyId;
    public bool isMod;

    /// <summary>Needs no tap: sends as soon as somebody would take it.</summary>
    public bool autoSendsSupply;
}
