using System.Numerics;

namespace Marrowick.Game;

public interface ITapListener
{
    /// <param name="position">In screen coordinates.</param>
    void Tapped(Vector2 position);
}
