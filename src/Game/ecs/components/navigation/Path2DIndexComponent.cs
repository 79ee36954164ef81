using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class Path2DIndexComponent : IComponent
{
    /// <summary>Index of the next point on the path.</summary>
    public int index;
}
