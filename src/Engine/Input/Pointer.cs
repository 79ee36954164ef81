using System.Numerics;

namespace Marrowick.Engine;

/// <summary>The mouse with its left button, or the first finger.</summary>
/// <param name="Position">
/// In pixels from the lower left corner of the window; valid also while nothing is pressed.
/// </param>
public readonly record struct Pointer(Vector2 Position, bool IsHeld, bool WentDown, bool WentUp);
