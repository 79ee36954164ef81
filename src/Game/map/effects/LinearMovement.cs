using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets something pass through town.</summary>
[Unbuilt("town")]
public sealed class LinearMovement : Component
{
    public bool IsVisible => false;

    public bool IsMoving => false;
}
