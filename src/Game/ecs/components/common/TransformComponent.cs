using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Place on the floor, size and turn, relative to the parent node. The scene follows at the end of the frame.
/// </summary>
public sealed class TransformComponent : Cloneable, IComponent
{
    public Position position;
    public Scale scale = Scale.Identity;
    public Rotation rotation;
    public Projection projection = Projection.Default;
}
