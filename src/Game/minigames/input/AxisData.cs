using System.Numerics;

namespace Marrowick.Game;

/// <param name="value">0 when the button is released.</param>
/// <param name="contactPoint">In screen coordinates.</param>
public readonly record struct AxisData(MiniGameAxis axis, float value, Vector2 contactPoint);
