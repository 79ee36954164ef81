using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets a figure that moves look where it goes. Short detours do not turn it.</summary>
public sealed class SpineTravellingDirection : Component
{
    private const float LeastSpeedSquared = 0.0001f;

    /// <summary>Towards the viewer, and sideways.</summary>
    [Authored] internal string animTraveling = "";

    /// <summary>Up the screen.</summary>
    [Authored] internal string animTravelingBack = "";

    /// <summary>Seconds for which it has to go another way before it turns.</summary>
    [Authored] internal float switchThresholdTime = 0.25f;

    private SkeletonAnimation? m_SkeletonAnimation;
    private Vector2 m_LastWorldPos;
    private TravelFrontBack m_LastTravelFrontBack;
    private TravelLeftRight m_LastTravelLeftRight;

    /// <summary>At first it turns at once.</summary>
    private float m_NewTravelDirTime = 99999;

    public enum TravelFrontBack
    {
        Unknown,
        Front,
        Back,
    }

    public enum TravelLeftRight
    {
        Unknown,
        Left,
        Right,
    }

    protected override void Started()
    {
        m_SkeletonAnimation = GetComponent<SkeletonAnimation>();
        m_LastWorldPos = Transform.Position.AsVector2();
        if (m_SkeletonAnimation == null)
            IsEnabled = false;
    }

    protected override void Frame()
    {
        var seconds = Runtime.Clock.FrameTime;
        if (seconds <= 0 || m_SkeletonAnimation == null)
            return;
        var place = Transform.Position.AsVector2();
        var speed = (place - m_LastWorldPos) / seconds;
        m_LastWorldPos = place;
        if (speed.LengthSquared() <= LeastSpeedSquared)
            return;
        var frontBack = speed.Y > 0 ? TravelFrontBack.Back : TravelFrontBack.Front;
        var leftRight = speed.X < 0 ? TravelLeftRight.Left : TravelLeftRight.Right;
        if (frontBack == m_LastTravelFrontBack && leftRight == m_LastTravelLeftRight)
        {
            m_NewTravelDirTime = 0;
            return;
        }
        m_NewTravelDirTime += seconds;
        if (m_NewTravelDirTime <= switchThresholdTime || !m_SkeletonAnimation.IsValid)
            return;
        if (frontBack != m_LastTravelFrontBack)
            Walk(m_SkeletonAnimation, frontBack == TravelFrontBack.Back ? animTravelingBack : animTraveling);
        var size = Transform.LocalScale;
        Transform.LocalScale = size with
        {
            X = leftRight == TravelLeftRight.Left ? -Math.Abs(size.X) : Math.Abs(size.X),
        };
        (m_LastTravelFrontBack, m_LastTravelLeftRight, m_NewTravelDirTime) = (frontBack, leftRight, 0);
    }

    /// <summary>In step with what it did before.</summary>
    private static void Walk(SkeletonAnimation figure, string animation)
    {
        var before = SkeletonUtils.GetTrack(figure.State, 0);
        var part = before is null || before.Animation.Duration <= 0 ? 0 : before.TrackTime / before.Animation.Duration % 1;
        figure.AnimationName = animation;
        SkeletonUtils.SetCurrentTrackTime(figure, 0, part);
    }
}
