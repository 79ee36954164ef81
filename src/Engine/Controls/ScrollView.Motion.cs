using System.Numerics;

namespace Marrowick.Engine;

public partial class ScrollView
{
    /// <summary>Fraction of the speed that remains after one second of gliding.</summary>
    private const float SpeedKept = 0.135f;

    /// <summary>Strength of the spring that pulls the content back to its border, per second.</summary>
    private const float Pull = 20;

    /// <summary>Smoothing of the measured speed: the weight of the latest frame.</summary>
    private const float SpeedLearned = 0.5f;

    /// <summary>Movements below this, in units or units per second, are treated as none.</summary>
    private const float Unseen = 0.5f;

    /// <summary>
    /// Above this speed, in units per second, a press stops the content instead of pressing what lies there.
    /// </summary>
    private const float Gliding = 50;

    /// <summary>The finger that drags the content.</summary>
    private PointerEvent? m_Finger;

    /// <summary>Offset from the finger to the content's position.</summary>
    private Vector2 m_Grip;
    private Vector2 m_Velocity;
    private Vector2 m_WheelWay;
    private Vector2 m_PlaceBefore;

    /// <summary>In units per second. Zero stops the content.</summary>
    public Vector2 Velocity
    {
        get => m_Velocity;
        set => (m_Velocity, m_WheelWay) = (value, default);
    }

    /// <summary>Asks the pointer, because a subclass may not pass on the end of a drag.</summary>
    private bool IsHeld => m_Finger is { IsDragging: true };

    internal override bool WantsWay(Vector2 way)
    {
        var (hidden, own) = (Hidden, Vector2.Abs(View.FromScreen(way) - View.FromScreen(default)));
        return MovesHorizontally && hidden.X > 0 && own.X >= own.Y || MovesVertically && hidden.Y > 0 && own.Y >= own.X;
    }

    protected internal override void DragPossible(PointerEvent pointer)
    {
        pointer.IsPressTaken |= m_Velocity.Length() > Gliding;
        Velocity = default;
    }

    protected internal override void DragStarted(PointerEvent pointer)
    {
        if (Content == null || IsHeld)
            return;
        m_Grip = Content.AnchoredPosition - View.FromScreen(pointer.DragOrigin);
        m_Finger = pointer;
    }

    protected internal override void Dragged(PointerEvent pointer)
    {
        if (pointer != m_Finger || Content == null)
            return;
        var way = AsMoved(m_Grip + View.FromScreen(pointer.Position) - Content.AnchoredPosition);
        var beyond = BeyondAfter(way);
        Move(way - beyond + (IsElastic ? Stretch(beyond, View.Size) : Vector2.Zero));
    }

    protected internal override void WheelTurned(PointerEvent pointer)
    {
        if (IsHeld)
            return;
        m_Velocity = default;
        var steps = MovesVertically ? pointer.Wheel : new Vector2(pointer.Wheel.X - pointer.Wheel.Y, 0);
        m_WheelWay -= steps * WheelStep;
        m_WheelWay -= BeyondAfter(m_WheelWay);
    }

    private protected override void Switched() => m_Finger = null;

    /// <summary>
    /// Resistance beyond the border: the content follows less and less, and never farther than the size of the view.
    /// </summary>
    private static Vector2 Stretch(Vector2 beyond, Vector2 view) =>
        beyond * view / (Vector2.Abs(beyond) + view * 2);

    private void Glide(float seconds)
    {
        if (m_Finger is not null)
        {
            LearnSpeed(seconds);
        }
        else if (BeyondAfter(default) is var beyond
            && (beyond != default || m_Velocity != default || m_WheelWay != default))
        {
            var (horizontal, speedX) = GlideAlong(beyond.X, m_Velocity.X, seconds);
            var (vertical, speedY) = GlideAlong(beyond.Y, m_Velocity.Y, seconds);
            m_Velocity = new Vector2(speedX, speedY);
            MoveInside(AsMoved(new Vector2(horizontal, vertical) + TakeWheelWay()));
        }
        m_PlaceBefore = Content!.AnchoredPosition;
    }

    private void LearnSpeed(float seconds)
    {
        var speed = seconds > 0 ? (Content!.AnchoredPosition - m_PlaceBefore) / seconds : default;
        // A finger often rests in its last frame, which must not slow the content down.
        if (IsHeld || speed.Length() > m_Velocity.Length())
            m_Velocity = Vector2.Lerp(m_Velocity, speed, SpeedLearned);
        if (!IsHeld)
            m_Finger = null;
    }

    /// <summary>Keeps the content within its borders, unless they are elastic.</summary>
    private void MoveInside(Vector2 way)
    {
        var beyond = IsElastic ? default : BeyondAfter(way);
        m_Velocity *= new Vector2(beyond.X == 0 ? 1 : 0, beyond.Y == 0 ? 1 : 0);
        Move(way - beyond);
    }

    /// <summary>Uses up half of the remaining wheel movement in each frame, so that the content eases out.</summary>
    private Vector2 TakeWheelWay()
    {
        var way = m_WheelWay.Length() < Unseen ? m_WheelWay : m_WheelWay / 2;
        m_WheelWay -= way;
        return way;
    }

    private (float Way, float Speed) GlideAlong(float beyond, float speed, float seconds)
    {
        if (beyond == 0 || !IsElastic)
        {
            speed *= HasInertia ? MathF.Pow(SpeedKept, seconds) : 0;
            return Math.Abs(speed) < Unseen ? default : (speed * seconds, speed);
        }
        // Critically damped spring, exact for frames of any length.
        var push = speed + Pull * beyond;
        var fade = MathF.Exp(-Pull * seconds);
        var left = (beyond + push * seconds) * fade;
        speed = (speed - Pull * push * seconds) * fade;
        return Math.Abs(left) < Unseen && Math.Abs(speed) < Unseen * Pull ? (-beyond, 0) : (left - beyond, speed);
    }
}
