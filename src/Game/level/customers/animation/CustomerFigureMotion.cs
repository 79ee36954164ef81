using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// For the rules a guest is in the room, or on his chair, from one frame to the next. For the eye he stands behind the
/// door until that is open, catches up with a skip, and leaps to his chair.
/// </summary>
public sealed class CustomerFigureMotion : Component
{
    public const string kLeapAnimation = "Leaping";
    public const float kLeapSeconds = 0.32f;

    private const float DoorstepSeconds = 0.2f;
    private const float DoorstepSize = 0.88f;

    /// <summary>Of the room that a party takes on the carpet: so much is left of it between the doorposts.</summary>
    private const float DoorstepSpread = 0.36f;

    private const float SkipSeconds = 0.46f;
    private const float SkipHeight = 0.2f;
    private const float LeapHeight = 0.55f;
    private const float LandingSeconds = 0.24f;

    /// <summary>Over what the rules let him play, and over his anger.</summary>
    private const int LeapTrack = 2;

    /// <summary>The share of the leap, at its end, in which he folds into sitting.</summary>
    private const float FoldingShare = 0.4f;

    /// <summary>Holds the figure, and is moved away from where the guest is.</summary>
    [Authored] internal Transform m_Body = null!;

    [Authored] internal SortingGroup m_Sorting = null!;
    [Authored] internal SkeletonAnimation m_Figure = null!;

    private SceneObject? m_Place;
    private Vector3 m_LastPosition;
    private Arc m_Leap;

    /// <summary>Seconds since he has come.</summary>
    private float m_Age;

    /// <summary>The share of it that is over.</summary>
    private float m_Landing;

    protected override void Enabled() => (m_Place, m_Age, m_Leap, m_Landing) = (null, 0, default, 0);

    protected override void Disabled() => m_Figure.State?.ClearTrack(LeapTrack);

    protected override void LateFrame()
    {
        if (m_Place == null)
            StandOnDoorstep();
        else if (m_Place != SceneObject.Parent)
            TakeOff();
        m_Place = SceneObject.Parent;
        if (m_Landing < 1)
            Move(Runtime.Clock.FrameTime);
        m_LastPosition = m_Body.Position;
    }

    private void StandOnDoorstep()
    {
        var aside = SceneObject.Parent == null ? default : SceneObject.Parent.Transform.LocalPosition;
        m_LastPosition = (EntranceDoorView.Doorstep ?? Transform.Position) + aside * DoorstepSpread;
        m_Leap = new Arc(m_LastPosition, SkipHeight, SkipSeconds);
    }

    private void TakeOff()
    {
        (m_Leap, m_Landing) = (new Arc(m_LastPosition, LeapHeight, kLeapSeconds), 0);
        m_Figure.State?.SetAnimation(LeapTrack, kLeapAnimation, loop: false);
    }

    private void Fold()
    {
        if (m_Figure.State is not { } state || state.GetCurrent(LeapTrack) is not { } pose)
            return;
        pose.Alpha = Math.Min(1, (1 - m_Leap.Share) / FoldingShare);
        if (m_Leap.IsOver)
            state.ClearTrack(LeapTrack);
        m_Figure.UpdateBy(0);
    }

    private void Move(float seconds)
    {
        m_Age += seconds;
        var isOutside = m_Age < DoorstepSeconds;
        m_Sorting.SortingOrder = isOutside ? EntranceDoorView.kSortingOrder - 1 : 0;
        m_Body.Position = isOutside ? m_LastPosition : m_Leap.Advance(Transform.Position);
        Fold();
        if (m_Leap.IsOver)
            m_Landing = Math.Min(1, m_Landing + seconds / LandingSeconds);
        var size = float.Lerp(DoorstepSize, 1, Math.Min(1, m_Age / SkipSeconds));
        var stretch = 1 + 0.08f * m_Leap.Rise - 0.13f * MathF.Sin(MathF.Tau * m_Landing) * (1 - m_Landing);
        m_Body.LocalScale = new Vector3(size / stretch, size * stretch, 1);
    }
}
