using System.Numerics;

namespace Marrowick.Game;

/// <param name="value">0 when the button is let go.</param>
/// <param name="contactPoint">On the screen.</param>
public readonly record struct AxisData(MiniGameAxis axis, float value, Vector2 contactPoint);
