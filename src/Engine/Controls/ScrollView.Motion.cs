using System.Numerics;

namespace Marrowick.Engine;

public partial class ScrollView
{
    /// <summary>Share of its speed that a gliding content keeps after a second.</summary>
    private const float SpeedKept = 0.135f;

    /// <summary>How strongly the border pulls, per second.</summary>
    private const float Pull = 20;

    /// <summary>Share of what a finger does in one frame that counts for the speed of the content.</summary>
    private const float SpeedLearned = 0.5f;

    /// <summary>Units, and units a second, that nobody sees.</summary>
    private const float Unseen = 0.5f;

    /// <summary>Units a second at which a tap is still meant to stop the content, not for what lies on it.</summary>
    private const float Gliding = 50;

    /// <summary>The finger that the content follows.</summary>
    private PointerEvent? m_Finger;

    /// <summary>From the finger to the place of the content.</summary>
    private Vector2 m_Grip;
    private Vector2 m_Velocity;
    private Vector2 m_WheelWay;
    private Vector2 m_PlaceBefore;

    /// <summary>Units a second. Zero stops the content.</summary>
    public Vector2 Velocity
    {
        get => m_Velocity;
        set => (m_Velocity, m_WheelWay) = (value, default);
    }

    /// <summary>A derived view may keep the end of a drag to itself, so the finger is asked.</summary>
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

    /// <summary>Beyond the border the content follows ever less, and never farther than the view is large.</summary>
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
        // The finger often rests in the frame in which it goes up; that must not slow the content.
        if (IsHeld || speed.Length() > m_Velocity.Length())
            m_Velocity = Vector2.Lerp(m_Velocity, speed, SpeedLearned);
        if (!IsHeld)
            m_Finger = null;
    }

    /// <summary>Only an elastic border lets the content out.</summary>
    private void MoveInside(Vector2 way)
    {
        var beyond = IsElastic ? default : BeyondAfter(way);
        m_Velocity *= new Vector2(beyond.X == 0 ? 1 : 0, beyond.Y == 0 ? 1 : 0);
        Move(way - beyond);
    }

    /// <summary>Half of what is left in each frame: the content glides instead of jumping.</summary>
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
        // A spring that comes to rest without swinging; exact for frames of any length.
        var push = speed + Pull * beyond;
        var fade = MathF.Exp(-Pull * seconds);
        var left = (beyond + push * seconds) * fade;
        speed = (speed - Pull * push * seconds) * fade;
        return Math.Abs(left) < Unseen && Math.Abs(speed) < Unseen * Pull ? (-beyond, 0) : (left - beyond, speed);
    }
}
