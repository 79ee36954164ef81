using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// What a finger is doing. Places are pixels from the lower left corner of the screen. There is one for each finger,
/// and it changes from frame to frame: take out of it what is needed later.
/// </summary>
public sealed class PointerEvent
{
    internal PointerEvent(int finger) => Finger = finger;

    /// <summary>0 is the mouse or the first finger.</summary>
    public int Finger { get; }

    public Vector2 Position { get; internal set; }

    /// <summary>Since the frame before.</summary>
    public Vector2 Movement { get; internal set; }

    /// <summary>Where it came down.</summary>
    public Vector2 PressPosition { get; internal set; }

    /// <summary>
    /// Where the way of a drag begins: as far from <see cref="PressPosition"/> as a finger may tremble. What follows
    /// the finger from here starts without a jump.
    /// </summary>
    public Vector2 DragOrigin { get; internal set; }

    /// <summary>What lies foremost under the finger now.</summary>
    public RayHit? Hit { get; internal set; }

    /// <summary>What lay foremost where it came down.</summary>
    public RayHit? PressHit { get; internal set; }

    /// <summary>
    /// It came down to stop something: what lies there is neither pressed nor clicked. Asked after
    /// <see cref="Component.DragPossible"/>.
    /// </summary>
    internal bool IsPressTaken { get; set; }

    /// <summary>It has gone too far for a click, and something follows it.</summary>
    public bool IsDragging { get; internal set; }

    /// <summary>Steps of the wheel; y is positive away from the player.</summary>
    public Vector2 Wheel { get; internal set; }
}
