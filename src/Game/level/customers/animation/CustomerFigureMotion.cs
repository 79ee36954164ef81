using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Smooths the movement of guests, whose positions change instantly in the game logic. They appear behind the door
/// until it opens, catch up with a skip, and leap onto their chairs. At closing time they wave and walk out.
/// </summary>
public sealed class CustomerFigureMotion : Component
{
    public const string kLeapAnimation = "Leaping";
    public const float kLeapSeconds = 0.32f;

    /// <summary>Time from closing until the last guest is outside.</summary>
    public const float kGoingHomeSeconds = FarewellSeconds + LongestWalkSeconds + VanishingSeconds;

    private const float FarewellSeconds = 0.45f;
    private const float LongestWalkSeconds = 0.9f;

    /// <summary>Time in which a guest outside gets out of sight.</summary>
    private const float VanishingSeconds = 0.15f;

    /// <summary>Speed at which guests walk out, unless that takes too long.</summary>
    private const float HomewardSpeed = 9;

    private const float DoorstepSeconds = 0.2f;
    private const float DoorstepSize = 0.88f;

    /// <summary>Spacing of a party in the doorway, relative to its usual spacing.</summary>
    private const float DoorstepSpread = 0.36f;

    private const float SkipSeconds = 0.46f;
    private const float SkipHeight = 0.2f;
    /// <summary>Height of a leap onto a chair nearby. Longer ones pass over the heads of seated guests.</summary>
    private const float LeapHeight = 0.55f, HighestLeap = 2;

    /// <summary>Length of a hop. Guests hop across the room, since they would seem to fly in a single leap.</summary>
    private const float HopLength = 3.5f;
    private const float SecondsPerHop = 0.22f;

    /// <summary>Lead of the guest with the farther chair, so that a couple does not hop across the room as one.</summary>
    private const float LeadSeconds = 0.14f;

    /// <summary>Height above which a place is on another floor.</summary>
    private const float FloorHeight = 3.5f;

    /// <summary>Height of a leap relative to its length.</summary>
    private const float LeapSteepness = 0.3f;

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

    /// <summary>Seconds until the leap begins.</summary>
    private float m_Wait;

    /// <summary>Seconds since the guest appeared.</summary>
    private float m_Age;

    /// <summary>Progress of the landing.</summary>
    private float m_Landing;

    private double m_ArrivedAt;

    /// <summary>Position from which the guest goes home, and the seconds since closing.</summary>
    private (Vector3 Start, float Seconds)? m_WayHome;

    /// <summary>True at closing time, in a venue with a door.</summary>
    public static bool AreAllGoingHome =>
        Contexts.sharedInstance.game.hasLevelEndDelay && EntranceDoorView.Doorstep is not null;

    /// <summary>False while the figure is on its way to the guest's position.</summary>
    public bool HasArrived => m_Place != null && m_Place == SceneObject.Parent && m_Leap.IsOver;

    /// <summary>Seconds since the figure arrived.</summary>
    public double SecondsThere => HasArrived ? Runtime.Clock.GameTime - m_ArrivedAt : 0;

    /// <summary>Returns the figures at a table or in a room. They are attached to it, not to their party.</summary>
    public static CustomerFigureMotion[] FindAt(GameEntity? place) =>
        GameEntityLink.GetLinkedGameObject(place) is var view && view != null
            ? [.. view.FindAllBelow<CustomerFigureMotion>()]
            : [];

    protected override void Enabled() =>
        (m_Place, m_Age, m_Leap, m_Wait, m_Landing, m_WayHome, m_Sorting.SortingOffset) =
            (null, 0, default, 0, 0, null, default);

    protected override void Disabled() => m_Figure.State?.ClearTrack(LeapTrack);

    protected override void LateFrame()
    {
        if (AreAllGoingHome)
        {
            var exit = SceneObject.FindAbove<GuestExit>();
            GoHome(exit == null ? EntranceDoorView.Doorstep!.Value : exit.m_Door.Position);
            return;
        }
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
        var way = Transform.Position - m_LastPosition;
        var hops = way.Y > FloorHeight ? 1 : (int)MathF.Round(way.Length() / HopLength);
        m_Leap = hops > 1
            ? new Arc(m_LastPosition, LeapHeight, way.Length() / HopLength * SecondsPerHop, hops)
            : new Arc(
                m_LastPosition, Math.Clamp(LeapSteepness * way.Length(), LeapHeight, HighestLeap), kLeapSeconds);
        m_Wait = hops > 1 && SceneObject.Parent!.Transform.LocalPosition.X < 0 ? LeadSeconds : 0;
        m_Landing = 0;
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

    private void GoHome(Vector3 door)
    {
        var (start, seconds) = m_WayHome ?? (m_Body.Position, 0);
        m_WayHome = (start, seconds + Runtime.Clock.FrameTime);
        if (seconds < FarewellSeconds)
            return;
        var way = door - start;
        if (m_Figure.State?.GetCurrent(LeapTrack) is null)
            SetOut(way);
        var walk = Math.Min(LongestWalkSeconds, way.Length() / HomewardSpeed);
        var outside = seconds - FarewellSeconds - walk;
        // Whoever stands in front of the guest, and no longer the own table, decides what covers the figure.
        Transform.Position = m_Body.Position = outside < 0 ? door + way * (outside / walk) : door;
        m_Body.LocalPosition = m_Sorting.SortingOffset = default;
        if (outside < 0)
            return;
        m_Sorting.SortingOrder = EntranceDoorView.kSortingOrder - 1;
        var size = Math.Max(0, 1 - outside / VanishingSeconds);
        m_Body.LocalScale = new Vector3(MathF.CopySign(size, m_Body.LocalScale.X), size, 1);
    }

    private void SetOut(Vector3 way)
    {
        EntranceDoorView.LetOut();
        var isSideways = MathF.Abs(way.X) > MathF.Abs(way.Y);
        m_Figure.State?.SetAnimation(LeapTrack, isSideways ? "Traveling" : "TravelingBack", loop: true);
        if (isSideways && way.X * m_Body.Scale.X < 0)
            m_Body.LocalScale = m_Body.LocalScale with { X = -m_Body.LocalScale.X };
    }

    private void Move(float seconds)
    {
        m_Age += seconds;
        var isOutside = m_Age < DoorstepSeconds;
        m_Sorting.SortingOrder = isOutside ? EntranceDoorView.kSortingOrder - 1 : 0;
        if (!isOutside)
            m_Wait -= seconds;
        if (!m_Leap.IsOver)
            m_ArrivedAt = Runtime.Clock.GameTime;
        m_Body.Position = isOutside || m_Wait > 0 ? m_LastPosition : m_Leap.Advance(Transform.Position);
        // On the way, guests pass behind whoever is nearer to the viewer.
        var behind = m_Body.Position.Y - m_Leap.Height - Transform.Position.Y;
        m_Sorting.SortingOffset = new Vector3(0, Math.Max(0, behind), 0);
        Fold();
        if (m_Leap.IsOver)
            m_Landing = Math.Min(1, m_Landing + seconds / LandingSeconds);
        // The door is too narrow for outstretched arms until it is open.
        var size = isOutside
            ? DoorstepSize * m_Age / DoorstepSeconds
            : float.Lerp(DoorstepSize, 1, Math.Min(1, m_Age / SkipSeconds));
        var stretch = 1 + 0.08f * m_Leap.Rise - 0.13f * MathF.Sin(MathF.Tau * m_Landing) * (1 - m_Landing);
        m_Body.LocalScale = new Vector3(size / stretch, size * stretch, 1);
    }
}
