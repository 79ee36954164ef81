using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// A finger on the touch screen, from the frame in which it is pressed to the one in which it is released.
/// </summary>
/// <param name="Finger">
/// 0 is the left mouse button or the first finger. Negative numbers are simulated by the wheel.
/// </param>
/// <param name="Position">In pixels from the lower left corner of the window.</param>
public readonly record struct Touch(int Finger, Vector2 Position, TouchPhase Phase)
{
    public bool IsDown => Phase is TouchPhase.Began or TouchPhase.Moved or TouchPhase.Stationary;

    /// <summary>True for touches simulated by the wheel, which zoom but press nothing.</summary>
    public bool IsFromWheel => Finger < 0;
}
