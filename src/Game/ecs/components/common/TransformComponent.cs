using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Position on the floor, scale and rotation, relative to the parent node. Copied to the scene at the end of the frame.
/// </summary>
public sealed class TransformComponent : Cloneable, IComponent
{
    public Position position;
    public Scale scale = Scale.Identity;
    public Rotation rotation;
    public Projection projection = Projection.Default;
}
