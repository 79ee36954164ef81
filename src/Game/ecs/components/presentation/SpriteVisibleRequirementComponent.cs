using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>When a sprite is seen. A bound of −1 is none.</summary>
[PlainView]
public sealed class SpriteVisibleRequirementComponent : Cloneable, IComponent
{
    public int minQuantityRequirement = -1;
    public int maxQuantityRequirement = -1;
    public string idRequirement = "";
}
