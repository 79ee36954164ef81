using System.Numerics;

namespace Marrowick.Game;

public interface ITapDetector
{
    /// <summary>Where on the screen.</summary>
    Action<Vector2>? OnPointerClickAction { get; set; }
}
