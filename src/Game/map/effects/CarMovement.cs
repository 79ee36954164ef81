using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets something drive through town.</summary>
[Unbuilt("town")]
public sealed class CarMovement : Component
{
    public bool IsVisible => false;

    public bool IsMoving => false;
}
