using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// State of one finger. Positions are pixels from the lower left corner of the screen. The same instance changes from
/// frame to frame, so copy values that are needed later.
/// </summary>
public sealed class PointerEvent
{
    internal PointerEvent(int finger) => Finger = finger;

    /// <summary>0 is the mouse or the first finger.</summary>
    public int Finger { get; }

    public Vector2 Position { get; internal set; }

    /// <summary>Movement since the last frame.</summary>
    public Vector2 Movement { get; internal set; }

    /// <summary>Position where it was pressed.</summary>
    public Vector2 PressPosition { get; internal set; }

    /// <summary>
    /// Position where the drag began: a click's tolerance away from <see cref="PressPosition"/>. An object that follows
    /// the finger from here does not jump.
    /// </summary>
    public Vector2 DragOrigin { get; internal set; }

    /// <summary>Foremost target under the finger now.</summary>
    public RayHit? Hit { get; internal set; }

    /// <summary>Foremost target at <see cref="PressPosition"/>.</summary>
    public RayHit? PressHit { get; internal set; }

    /// <summary>
    /// Set in <see cref="Component.DragPossible"/> when the press only stops a movement: the target is then neither
    /// pressed nor clicked.
    /// </summary>
    internal bool IsPressTaken { get; set; }

    /// <summary>True once the finger has moved too far for a click and an object follows it.</summary>
    public bool IsDragging { get; internal set; }

    /// <summary>Wheel steps; y is positive away from the player.</summary>
    public Vector2 Wheel { get; internal set; }
}
