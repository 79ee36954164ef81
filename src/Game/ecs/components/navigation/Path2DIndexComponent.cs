using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class Path2DIndexComponent : IComponent
{
    /// <summary>Of the point that comes next.</summary>
    public int index;
}
