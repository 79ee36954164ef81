using System.Numerics;

namespace Marrowick.Game;

/// <param name="Direction">On the screen, of length 1.</param>
/// <param name="Speed">In lengths of the shortest swipe a second.</param>
public readonly record struct SwipeData(Vector2 Direction, float Speed);
