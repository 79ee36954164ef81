using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Station that supplies the base ingredient of a cooked dish.</summary>
[PlainView]
public sealed class BaseIngredientStationComponent : Cloneable, IComponent
{
    public int supplyId;
    public bool isMod;

    /// <summary>Sends ingredients without a tap, as soon as a station accepts one.</summary>
    public bool autoSendsSupply;
}
