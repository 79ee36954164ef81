/*
 * Follows a finger in world coordinates from press to release. During a drag, each movement is
 * reported as an angle around the middle of the wheel. At the end, Evaluate takes the recorded
 * positions and reports a kind of swipe with its speed, if it was fast enough. The queue holds
 * just the latest positions, so a slow beginning of a long drag does not weaken the flick at its
 * end. Results leave through the action properties.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Distinguishes circular swipes, straight swipes, drags and taps on its collider, and measures their angular speed.
/// </summary>
public sealed class CircularSwipeDetector : Component, ICircularSwipeDetector
{
    /// <summary>Tolerance for a straight swipe in degrees.</summary>
    private const float MIN_TOLERABLE_DEGREE = 20;

    /// <summary>Shorter movements have no direction.</summary>
    private const float LeastWay = 1e-5f;

    [Authored] internal CircularSwipeParams m_Params = null!;
    [Authored] internal CircleCollider m_Collider = null!;

    private readonly Queue<FingerPosData> m_FingerPositions = new();
    /// <summary>
    /// A quarter of the collider's circumference, used as the unit of speed. With a radius of 2 it
    /// is about 3.14, so a swipe over 3.14 units in one second has speed 1.
    /// </summary>
    private float m_ReferenceSpeed;
    private Vector2 m_LastDirection;
    private bool m_IsDragging;

    /// <summary>
    /// Receives the kind of swipe and its speed in quarter circumferences per second.
    /// </summary>
    public Action<Swipe, float>? OnSwipeAction { get; set; }

    /// <summary>
    /// Receives the degrees since the last position, positive when counter-clockwise.
    /// </summary>
    public Action<float>? OnDragAction { get; set; }

    public Action? OnBeginDragAction { get; set; }

    public Action<PointerEvent>? OnPointerClickAction { get; set; }

    private Vector2 Middle => Transform.Position.AsVector2();

    /// <returns>Counter-clockwise degrees between −180 and 180.</returns>
    public static float SignedAngle(Vector2 from, Vector2 to)
    {
        var length = from.Length() * to.Length();
        // A vector without length has no direction, and dividing by zero would give NaN.
        if (length < 1e-15f)
            return 0;
        // Rounding can push the quotient slightly over 1, for which Acos returns NaN.
        var angle = float.RadiansToDegrees(MathF.Acos(Math.Clamp(Vector2.Dot(from, to) / length, -1, 1)));
        // The sign of the cross product gives the side. From (1, 0) to (0, 1) it is 1, so the
        // result is 90; the other way round it is −90.
        return from.X * to.Y - from.Y * to.X >= 0 ? angle : -angle;
    }

    protected override void Started() => m_ReferenceSpeed = m_Collider.Radius * MathF.Tau / 4;

    /// <summary>Begins at the pressed place, because a quick flick may be over after two frames.</summary>
    protected override void DragStarted(PointerEvent pointer)
    {
        m_FingerPositions.Clear();
        var pressed = PlaceOf(pointer, pointer.PressPosition);
        // Set before Record, so that the first position counts as a turn of 0.
        m_LastDirection = pressed - Middle;
        Record(pressed);
        InvokeUtils.ProtectedInvoke(OnBeginDragAction);
    }

    protected override void Dragged(PointerEvent pointer)
    {
        m_IsDragging = true;
        InvokeUtils.ProtectedInvoke(OnDragAction, Record(PlaceOf(pointer, pointer.Position)));
    }

    protected override void DragEnded(PointerEvent pointer)
    {
        m_IsDragging = false;
        // The place of release counts for the swipe, but its turn is not reported as a drag.
        Record(PlaceOf(pointer, pointer.Position));
        Evaluate();
    }

    protected override void PointerClicked(PointerEvent pointer)
    {
        if (!m_IsDragging)
            InvokeUtils.ProtectedInvoke(OnPointerClickAction, pointer);
    }

    /// <summary>Tracks a finger even when it has left the wheel.</summary>
    private static Vector2 PlaceOf(PointerEvent pointer, Vector2 position)
    {
        var camera = pointer.PressHit?.Camera;
        return camera == null ? default : camera.ScreenToWorld(new Vector3(position, 0)).AsVector2();
    }

    /// <returns>Degrees by which the movement turns the wheel.</returns>
    private float Record(Vector2 place)
    {
        if (m_FingerPositions.Count >= m_Params.numberOfPosForSwipe)
            m_FingerPositions.Dequeue();
        m_FingerPositions.Enqueue(new FingerPosData(Runtime.Clock.GameTime, place));
        var direction = place - Middle;
        var turn = SignedAngle(m_LastDirection, direction);
        m_LastDirection = direction;
        // The direction has already been stored in full, so what the limit cuts off is lost and
        // not made up in the next frame.
        return Math.Clamp(turn, -m_Params.maxDragAngleInFrame, m_Params.maxDragAngleInFrame);
    }

    /// <summary>
    /// Empties the queue while adding up the path. Too few positions are left in it, and
    /// DragStarted removes them.
    /// </summary>
    private void Evaluate()
    {
        if (m_FingerPositions.Count < m_Params.minNumberOfPosForSwipe)
            return;
        var (begin, last) = (m_FingerPositions.Peek(), m_FingerPositions.Peek());
        var (curve, distance) = (0f, 0f);
        while (m_FingerPositions.TryDequeue(out var next))
        {
            // Measured from the first position, not from the middle of the wheel, so a straight
            // line adds nothing. For (0, 0), (1, 0) and (1, 1) the curve is 0 + 0 + 45 degrees and
            // the distance 2.
            curve += SignedAngle(
                last.FingerPosInWorld - begin.FingerPosInWorld, next.FingerPosInWorld - begin.FingerPosInWorld);
            distance += (next.FingerPosInWorld - last.FingerPosInWorld).Length();
            last = next;
        }
        var speed = distance / (float)(last.InstantaneousTime - begin.InstantaneousTime) / m_ReferenceSpeed;
        if (speed > m_Params.minSpeedForSwipe)
            InvokeUtils.ProtectedInvoke(
                OnSwipeAction, Classify(last.FingerPosInWorld - begin.FingerPosInWorld, curve, distance), speed);
    }

    private Swipe Classify(Vector2 way, float curve, float distance)
    {
        if (distance == 0)
            return Swipe.Invalid;
        // A bend is checked before the direction, so a curved swipe is not taken for a straight
        // one. Negative angles are clockwise, as in SignedAngle.
        if (MathF.Abs(curve) > m_Params.minCircularRotationInAngle)
            return curve < 0 ? Swipe.Clockwise : Swipe.Anticlockwise;
        var direction = Vector2.Abs(way.Length() <= LeastWay ? Vector2.Zero : Vector2.Normalize(way));
        var isHorizontal = direction.X >= direction.Y;
        // The cosine of 20 degrees is about 0.94. A way of (5, 1) reaches 0.98 and is horizontal,
        // while (1, 1) reaches 0.71 and is invalid. A swipe that ends where it began has direction
        // zero and is invalid too.
        if (Math.Max(direction.X, direction.Y) <= MathF.Cos(float.DegreesToRadians(MIN_TOLERABLE_DEGREE)))
            return Swipe.Invalid;
        return isHorizontal ? Swipe.Horizontal : Swipe.Vertical;
    }
}
