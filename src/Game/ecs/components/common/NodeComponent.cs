using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Parent and children in the entity tree.</summary>
public sealed class NodeComponent : Cloneable, IComponent
{
    public int parentId;
    public int[] childrenIds = [];

    public override string ToString() => $"Node({parentId};{DataUtils.ToString(childrenIds, ";")})";
}
