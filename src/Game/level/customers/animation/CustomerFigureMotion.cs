using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Smooths the movement of guests, whose positions change instantly in the game logic. They appear behind the door
/// until it opens, catch up with a skip, and leap onto their chairs.
/// </summary>
public sealed class CustomerFigureMotion : Component
{
    public const string kLeapAnimation = "Leaping";
    public const float kLeapSeconds = 0.32f;

    private const float DoorstepSeconds = 0.2f;
    private const float DoorstepSize = 0.88f;

    /// <summary>Spacing of a party in the doorway, relative to its usual spacing.</summary>
    private const float DoorstepSpread = 0.36f;

    private const float SkipSeconds = 0.46f;
    private const float SkipHeight = 0.2f;
    private const float LeapHeight = 0.55f;
    private const float LandingSeconds = 0.24f;

    /// <summary>Animation track above those of the state and of anger.</summary>
    private const int LeapTrack = 2;

    /// <summary>Final share of the leap in which the guest changes to a sitting pose.</summary>
    private const float FoldingShare = 0.4f;

    /// <summary>Parent of the figure, offset from the guest's logical position.</summary>
    [Authored] internal Transform m_Body = null!;

    [Authored] internal SortingGroup m_Sorting = null!;
    [Authored] internal SkeletonAnimation m_Figure = null!;

    private SceneObject? m_Place;
    private Vector3 m_LastPosition;
    private Arc m_Leap;

    /// <summary>Seconds since the guest appeared.</summary>
    private float m_Age;

    /// <summary>Progress of the landing.</summary>
    private float m_Landing;

    /// <summary>False while the figure is on its way to the guest's position.</summary>
    public bool HasArrived => m_Place != null && m_Leap.IsOver;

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
