using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Movement from place to place.</remarks>
public partial class MapCharacter
{
    /// <summary>Maximum distance per frame while out of view.</summary>
    private const float Jump = 5;

    /// <summary>Share of the usual speed at which people let others go ahead, so that they do not walk as one figure.</summary>
    private const float SpeedBehindOthers = 0.4f;

    private static readonly Rect s_Body = new(-0.5f, 0, 1, 2);

    /// <summary>Units per second squared.</summary>
    [Authored] internal float walkAcceleration = 5;

    /// <summary>Units per second. Also used for rising and sinking.</summary>
    [Authored] internal float walkSpeed = 1;

    /// <summary>Negative, like the next field, for characters that never run.</summary>
    [Authored] internal float runAcceleration = -1;

    [Authored] internal float runSpeed = -1;

    [Authored] internal bool useAvoidance = true;

    public PathingChunk.LayerType pathingLayer;

    private readonly List<Vector2> m_AvoidanceCharacterPositions = [];
    private PathFollower? m_PathFollower;
    private bool m_FastPathFollowerWhenOffscreen;
    private Action? m_OnPathComplete;

    public bool isRunning { get; private set; }

    public float CurrentSpeed { get; private set; }

    public bool IsPathing => m_PathFollower is not null;

    /// <summary>Position by the time at which the character could have faded out.</summary>
    private Vector2 SoonAt => Transform.Position.AsVector2()
        + (m_PathFollower is { } follower ? CurrentSpeed * FadeTime * follower.forward : Vector2.Zero);

    private Rect BodyInWorld =>
        s_Body with { X = Transform.Position.X + s_Body.X, Y = Transform.Position.Y + s_Body.Y };

    /// <summary>Destination while moving.</summary>
    public Vector2 PathingDest => m_PathFollower?.GetDestPoint() ?? default;

    public virtual void SetRunning(bool running) => isRunning = running && runSpeed > 0 && runAcceleration > 0;

    /// <param name="worldPosition">World position on the ground.</param>
    public void WarpTo(Vector2 worldPosition) =>
        (Transform.Position, m_HiddenBecauseOfNoHardpoint) = (new Vector3(worldPosition, 0), false);

    /// <param name="fastForwardIfOffscreen">True to move faster while out of view.</param>
    public void PathTo(Vector2 worldPosition, bool fastForwardIfOffscreen, Action? onComplete)
    {
        if (IsNear(worldPosition))
        {
            WarpTo(worldPosition);
            onComplete?.Invoke();
            return;
        }
        var pathfinder = MapPathfinder.Instance;
        var path = pathfinder == null
            ? [worldPosition]
            : pathfinder.FindPath(pathingLayer, Transform.Position.AsVector2(), worldPosition);
        FollowPath(path, fastForwardIfOffscreen, onComplete);
    }

    /// <param name="path">The character takes ownership of the list.</param>
    public void FollowPath(List<Vector2> path, bool fastForwardIfOffscreen, Action? onComplete)
    {
        if (path.Count == 0 || !IsNear(path[0]))
            path.Insert(0, Transform.Position.AsVector2());
        m_PathFollower = new PathFollower(path);
        (m_FastPathFollowerWhenOffscreen, m_OnPathComplete) = (fastForwardIfOffscreen, onComplete);
    }

    /// <summary>Whether the player sees the character, who can be at the goal soon without passing through anybody.</summary>
    /// <param name="longest">Maximum length of the path.</param>
    /// <param name="others">Positions of the others.</param>
    internal bool CanWalkUp(Vector2 goal, float longest, List<Vector2> others)
    {
        var place = Transform.Position.AsVector2();
        var pathfinder = MapPathfinder.Instance;
        if (Vector2.Distance(place, goal) > longest || !SceneObject.IsActive || pathfinder == null
            || !MapCameraUtils.IsOnCamera(BodyInWorld))
            return false;
        var path = pathfinder.FindPath(pathingLayer, place, goal);
        return path.Zip(path.Skip(1), Vector2.Distance).Sum() <= longest
            && !path.Exists(point => others.Exists(other => Vector2.Abs(other - point) is { X: < 0.7f, Y: < 0.7f }));
    }

    /// <summary>Whether the character hides somebody at that point, or is hidden by them, or soon will be.</summary>
    internal bool IsInTheWayAt(Vector2 point)
    {
        return Covers(Transform.Position.AsVector2() - point) || Covers(SoonAt - point);

        static bool Covers(Vector2 way) => Math.Abs(way.X) < 0.9f && way.Y is > -1.7f and < 0.8f;
    }

    /// <summary>Whether the two look like one figure.</summary>
    internal bool IsMergedWith(MapCharacter other) => IsNextTo(other)
        && Vector2.Abs((Transform.Position - other.Transform.Position).AsVector2()) is { X: < 0.5f, Y: < 0.7f };

    /// <summary>Whether the two look like one figure, or soon will.</summary>
    internal bool RunsInto(MapCharacter other) =>
        IsMergedWith(other) || IsNextTo(other) && Vector2.Abs(SoonAt - other.SoonAt) is { X: < 0.8f, Y: < 0.7f };

    /// <summary>Whether the other is just ahead, on the same way.</summary>
    internal bool Follows(MapCharacter other)
    {
        if (!IsNextTo(other) || m_PathFollower is not { } mine || other.m_PathFollower is not { } theirs)
            return false;
        var way = (other.Transform.Position - Transform.Position).AsVector2();
        return Math.Abs(way.X) < 0.9f && Math.Abs(way.Y) < 0.9f && Vector2.Dot(mine.forward, theirs.forward) > 0.5f
            && Vector2.Dot(way, mine.forward) > 0;
    }

    private bool IsNextTo(MapCharacter other) =>
        !ReferenceEquals(other, this) && other.SceneObject.IsActive && other.pathingLayer == pathingLayer;

    internal bool IsNear(Vector2 point) => Vector2.DistanceSquared(Transform.Position.AsVector2(), point) <= Near;

    private void LowLevelUpdate(float dt)
    {
        if (m_PathFollower is not { } follower)
        {
            CurrentSpeed = 0;
            return;
        }
        var (acceleration, topSpeed) = isRunning ? (runAcceleration, runSpeed) : (walkAcceleration, walkSpeed);
        var manager = MapCharacterManager.Instance;
        if (useAvoidance && !isQuestCutsceneControlled && manager != null && manager.IsHeldUp(this))
            topSpeed *= SpeedBehindOthers;
        CurrentSpeed = Math.Min(topSpeed, CurrentSpeed + acceleration * dt);
        if (m_FastPathFollowerWhenOffscreen)
            follower.JumpForwardWhileOffscreen(Jump, s_Body, MapCameraUtils.GetCameraBounds(1));
        var goesOn = follower.StepForward(CurrentSpeed * dt);
        WarpTo(useAvoidance ? Avoid(follower) : follower.position);
        if (goesOn)
            return;
        m_PathFollower = null;
        m_OnPathComplete?.Invoke();
    }

    /// <summary>
    /// Returns the position adjusted to avoid others. The adjustment is reduced at both ends of the path, which must be
    /// exact, and ends at the things beside the way.
    /// </summary>
    private Vector2 Avoid(PathFollower follower)
    {
        var (manager, pathfinder) = (MapCharacterManager.Instance, MapPathfinder.Instance);
        if (manager == null || pathfinder == null)
            return follower.position;
        manager.GetCharacterPositions(this, m_AvoidanceCharacterPositions);
        var share = Math.Min(
            Math.Min(follower.GetPointsCompleted(), follower.GetPointsRemaining()), MapPathfinder.FullAvoidance)
            / MapPathfinder.FullAvoidance;
        var aside = MapPathfinder.AdjustForAvoidance(
            m_AvoidanceCharacterPositions, follower.position, follower.forward, Transform.Position.AsVector2(),
            pathfinder.characterRadius, share * pathfinder.maxAvoidanceDisplacement);
        return pathfinder.GoAside(follower.position, aside, pathingLayer);
    }
}
