using System.Numerics;

namespace Marrowick.Game;

public interface ITapDetector
{
    /// <summary>Receives the screen position.</summary>
    Action<Vector2>? OnPointerClickAction { get; set; }
}
