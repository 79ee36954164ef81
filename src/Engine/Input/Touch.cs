using System.Numerics;

namespace Marrowick.Engine;

/// <summary>One finger on the glass, from the frame in which it comes down to the one in which it goes up.</summary>
/// <param name="Finger">0 is the left mouse button or the first finger. Below 0 it comes from the wheel.</param>
/// <param name="Position">Pixels from the lower left corner of the window.</param>
public readonly record struct Touch(int Finger, Vector2 Position, TouchPhase Phase)
{
    public bool IsDown => Phase is TouchPhase.Began or TouchPhase.Moved or TouchPhase.Stationary;

    /// <summary>Such fingers zoom, but press nothing.</summary>
    public bool IsFromWheel => Finger < 0;
}
