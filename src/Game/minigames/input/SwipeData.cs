using System.Numerics;

namespace Marrowick.Game;

/// <param name="Direction">Normalized screen direction.</param>
/// <param name="Speed">Multiples of the minimum swipe length per second.</param>
public readonly record struct SwipeData(Vector2 Direction, float Speed);
