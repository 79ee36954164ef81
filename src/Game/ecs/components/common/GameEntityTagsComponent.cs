using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>What systems look for among the children of a station or a party.</summary>
[PlainView]
public sealed class GameEntityTagsComponent : Cloneable, IComponent
{
    public GameEntityTag[] tags = [];
}
