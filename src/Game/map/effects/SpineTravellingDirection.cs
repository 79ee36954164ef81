using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Turns a moving figure in its direction of travel. Short detours are ignored.</summary>
public sealed class SpineTravellingDirection : Component
{
    private const float MinSpeedSquared = 0.0001f;

    /// <summary>Animation for moving towards the viewer or sideways.</summary>
    [Authored] internal string animTraveling = "";

    /// <summary>Animation for moving up the screen.</summary>
    [Authored] internal string animTravelingBack = "";

    /// <summary>Seconds of movement in a new direction before the figure turns.</summary>
    [Authored] internal float switchThresholdTime = 0.25f;

    private SkeletonAnimation? m_SkeletonAnimation;
    private Vector2 m_LastWorldPos;
    private TravelFrontBack m_LastTravelFrontBack;
    private TravelLeftRight m_LastTravelLeftRight;

    /// <summary>Starts with a high value, so that the first turn is immediate.</summary>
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
        if (speed.LengthSquared() <= MinSpeedSquared)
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

    /// <summary>Changes the animation while keeping its relative position.</summary>
    private static void Walk(SkeletonAnimation figure, string animation)
    {
        var before = SkeletonUtils.GetTrack(figure.State, 0);
        var part = before is null || before.Animation.Duration <= 0 ? 0 : before.TrackTime / before.Animation.Duration % 1;
        figure.AnimationName = animation;
        SkeletonUtils.SetCurrentTrackTime(figure, 0, part);
    }
}
