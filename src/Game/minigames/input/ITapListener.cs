using System.Numerics;

namespace Marrowick.Game;

public interface ITapListener
{
    /// <param name="position">On the screen.</param>
    void Tapped(Vector2 position);
}
