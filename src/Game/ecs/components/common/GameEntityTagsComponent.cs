using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Tags by which systems find children of a station or party.</summary>
[PlainView]
public sealed class GameEntityTagsComponent : Cloneable, IComponent
{
    public GameEntityTag[] tags = [];
}
