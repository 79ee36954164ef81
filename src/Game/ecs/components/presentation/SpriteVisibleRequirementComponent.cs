using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Range in which a sprite is visible; -1 means no limit.</summary>
[PlainView]
public sealed class SpriteVisibleRequirementComponent : Cloneable, IComponent
{
    public int minQuantityRequirement = -1;
    public int maxQuantityRequirement = -1;
    public string idRequirement = "";
}
