using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Ball whose direction and speed after each hit are set by rules instead of physics, so that every rally can continue.
/// Its landing point earns a point or costs a life.
/// </summary>
public sealed class MG9BallController : Component, IMiniGameParamsReceiver, IMGScoreUpdateTrigger, IMGLifeUpdateTrigger
{
    private const string Sounds = "event:/sfx/Minigames/";

    /// <summary>Number of physics steps over which the direction is measured.</summary>
    private const int MostPositions = 6;
    private const float Nothing = 1e-5f;

    /// <summary>Distance at which the ball touches a wall.</summary>
    private const float Slop = 0.02f;

    /// <summary>
    /// Seconds from a landing to the next serve, for which the ball bounces on, and from then until it falls.
    /// </summary>
    private const float BounceSeconds = 0.8f, ServeSeconds = 0.8f;

    /// <summary>Height from which on the ball falls for as long as a player needs to see it and jump.</summary>
    private const float HeightOfJump = 4;

    /// <summary>Direction of a ball that the player's crab hits in a jump.</summary>
    private static readonly Vector2 s_Smash = new(1, 0.4f);

    [Authored] internal RigidBody m_Body = null!;
    [Authored] internal CircleCollider m_Shape = null!;
    [Authored] internal Collider m_Net = null!, m_LeftWall = null!, m_RightWall = null!, m_Ceiling = null!;

    [Authored] internal MG9CrabController m_Player = null!;

    /// <summary>Opponent's crab.</summary>
    [Authored] internal MG9CrabAIController m_Rival = null!;

    /// <summary>The ball's picture. It grows when the ball is served.</summary>
    [Authored] internal Transform m_Look = null!;

    /// <summary>Rises where the ball has landed for a point.</summary>
    [Authored] internal MGRisingMark m_Point = null!;

    private readonly List<Vector2> m_Lastpositions = [];

    private Vector3 m_PlaceOfServe, m_Size;

    /// <summary>Time until the ball falls again after a landing, in seconds.</summary>
    private float m_SecondsToServe;

    /// <summary>Whether the ball was smashed, or the opponent has let it drop. Fences then don't throw it up again.</summary>
    private bool m_IsDropping;

    /// <summary>Speeds after a hit in units per second.</summary>
    private float m_Force = 3, m_FenceForce = 10;
    private float m_SurfaceBounceForcePercentage = 0.85f;

    /// <summary>Ranges of degrees from the vertical.</summary>
    private MinMax m_CharacterCollisionAngle, m_SurfaceCollisionAngle;
    private Vector2 m_FenceCollisionDirection, m_Dir;
    private float m_ScoreCountTimer, m_FenceSlideTime, m_RestTime;
    private bool m_SlidingWithFence;
    private Collision? m_Collision2D;

    /// <summary>Crab that has touched the ball last since it was served.</summary>
    private AMG9Crab? m_Last;

    /// <summary>Whether no crab has touched the ball since it was served.</summary>
    private bool m_IsServe = true;

    public Action<ScoreUpdate>? UpdateScore { get; set; }

    public Action<int>? UpdateLife { get; set; }

    public void ApplyMiniGameParams(IMiniGameParamsHelper? paramsHelper)
    {
        if (paramsHelper is null)
            return;
        m_Force = paramsHelper.GetFloatParameter(ParameterName.BounceForce);
        m_SurfaceBounceForcePercentage = paramsHelper.GetFloatParameter(ParameterName.SurfaceBounceForceInPercent);
        m_SurfaceCollisionAngle =
            MinMax.Deserialize(paramsHelper.GetStringParameter(ParameterName.SurfaceCollisionAngle));
        var isTablet = MiniGame9ParamsHelper.IsTablet(MiniGameplayManager.Instance!.GetScreenAspectRatio);
        m_FenceForce = paramsHelper.GetFloatParameter(isTablet ? ParameterName.FenceForceIpad : ParameterName.FenceForce);
        m_FenceCollisionDirection = MinMax.GetVector2(paramsHelper.GetStringParameter(
            isTablet ? ParameterName.FenceCollisionDirIpad : ParameterName.FenceCollisionDir));
        m_CharacterCollisionAngle = MinMax.Deserialize(paramsHelper.GetStringParameter(
            isTablet ? ParameterName.CharCollisionAngleIpad : ParameterName.CharCollisionAngle));
    }

    /// <summary>
    /// Returns where the ball will be when it falls to this height, or null if it is below, has landed, or touches the net
    /// before.
    /// </summary>
    /// <param name="mayTouchNet">Whether to follow a ball that the net throws on or back. One that drops there has no result.</param>
    internal float? FindLanding(float height, bool mayTouchNet = false)
    {
        var (place, speed) = (Transform.Position.AsVector2(), m_Body.Velocity);
        if (place.Y < height || m_SecondsToServe > ServeSeconds)
            return null;
        var (step, radius, net) = ((float)Physics.StepLength, m_Shape.Radius, m_Net.Bounds);
        var (left, right) = (m_LeftWall.Bounds.Max.X + radius + Slop, m_RightWall.Bounds.Min.X - radius - Slop);
        var (highest, wasAtNet) = (m_Ceiling.Bounds.Min.Y - radius, false);
        while (place.Y > height)
        {
            speed.Y += Runtime.Physics.Gravity.Y * m_Body.GravityFactor * step;
            place += speed * step;
            if (place.Y > highest)
                (place.Y, speed.Y) = (highest, Math.Min(speed.Y, 0));
            if (place.X < left && speed.X <= 0 || place.X > right && speed.X >= 0)
            {
                speed = m_IsDropping
                    ? speed with { X = 0 }
                    : Vector2.Normalize(m_FenceCollisionDirection * new Vector2(-SideOf(place.X), 1)) * m_FenceForce;
            }
            var isAtNet = Vector2.Distance(place, Vector2.Clamp(place, net.Min.AsVector2(), net.Max.AsVector2())) < radius;
            if (isAtNet && (!mayTouchNet || m_IsDropping))
                return null;
            if (isAtNet && !wasAtNet)
                speed = FindThrow(net, place, speed.X);
            wasAtNet = isAtNet;
        }
        return place.X;
    }

    /// <summary>Whether the ball falls towards the player's crab, which can smash it if it jumps now.</summary>
    internal bool AwaitsSmash() =>
        !m_IsServe && Transform.Position is { X: < 0, Y: < HeightOfJump } && m_Body.Velocity.Y < 0;

    /// <summary>Throws the ball back into the field, or onwards when it is already beyond the fence.</summary>
    public void CollidedWithSideFence(Collision collision) =>
        Launch(FindThrow(collision.Other.Bounds, Transform.Position.AsVector2(), m_Dir.X), m_FenceForce);

    protected override void Started()
    {
        (m_PlaceOfServe, m_Size) = (Transform.Position, m_Look.LocalScale);
        m_Lastpositions.Add(m_PlaceOfServe.AsVector2());
    }

    protected override void Frame()
    {
        var isPlaying = MiniGameplayManager.IsPlaying;
        if (isPlaying && m_SecondsToServe > 0)
            AwaitServe();
        m_Body.IsSimulated = isPlaying && m_SecondsToServe is <= 0 or > ServeSeconds;
    }

    protected override void PhysicsStep()
    {
        if (!MiniGameplayManager.IsPlaying)
            return;
        m_Lastpositions.Add(Transform.Position.AsVector2());
        m_Dir = m_Lastpositions[^1] - m_Lastpositions[0];
        if (m_Dir.Length() < Nothing)
            m_Dir = Vector2.UnitY;
        if (m_Lastpositions.Count > MostPositions)
            m_Lastpositions.RemoveAt(0);
        m_ScoreCountTimer += (float)Physics.StepLength;
        if (m_SlidingWithFence)
            m_FenceSlideTime += (float)Physics.StepLength;
        LeaveRest();
        if (m_Collision2D is not { } collision)
            return;
        m_Collision2D = null;
        Handle(collision);
    }

    /// <summary>A landing counts even if the ball touches the net or a crab in the same step.</summary>
    protected override void CollisionEntered(Collision collision)
    {
        if (m_Collision2D?.Other.SceneObject.Tag is not (MiniGameTags.Food or MiniGameTags.Bomb))
            m_Collision2D = collision;
    }

    protected override void CollisionStayed(Collision collision)
    {
        const float longest = 2;
        if (collision.Other.SceneObject.Tag != MiniGameTags.Fence)
            return;
        m_SlidingWithFence = true;
        if (m_FenceSlideTime > longest)
            CollidedWithSideFence(collision);
    }

    protected override void CollisionLeft(Collision collision)
    {
        if (Live.Exists(collision.Other) && collision.Other.SceneObject.Tag == MiniGameTags.Fence)
            (m_SlidingWithFence, m_FenceSlideTime) = (false, 0);
    }

    /// <returns>Velocity that a fence gives to the ball.</returns>
    private Vector2 FindThrow(Box fence, Vector2 ball, float direction)
    {
        var side = SideOf(direction);
        var isBeyond = SideOf(ball.X - fence.Centre.X) == side || ball.Y > fence.Max.Y;
        return Vector2.Normalize(m_FenceCollisionDirection * new Vector2(isBeyond ? side : -side, 1)) * m_FenceForce;
    }

    private static float SideOf(float x) => x >= 0 ? 1 : -1;

    private static Vector2 ClampAngle(Vector2 direction, MinMax range)
    {
        var angle = float.RadiansToDegrees(MathF.Atan2(MathF.Abs(direction.X), direction.Y));
        if (angle >= range.min && angle <= range.max)
            return direction;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle < range.min ? range.min : range.max));
        return new Vector2(sin * SideOf(direction.X), cos);
    }

    /// <summary>Lets the landed ball bounce for a moment, and then appear where the game began.</summary>
    private void AwaitServe()
    {
        m_SecondsToServe = Math.Max(0, m_SecondsToServe - Runtime.Clock.FrameTime);
        if (m_SecondsToServe > ServeSeconds)
            return;
        if (!m_IsServe)
        {
            m_IsServe = true;
            m_Last = null;
            m_Collision2D = null;
            Transform.Position = m_PlaceOfServe;
            m_Body.Velocity = Vector2.Zero;
            m_Lastpositions.Clear();
            m_Lastpositions.Add(m_PlaceOfServe.AsVector2());
        }
        const float growth = 0.25f;
        m_Look.LocalScale = m_Size * Math.Min(1, (ServeSeconds - m_SecondsToServe) / growth);
    }

    /// <summary>Throws a ball that lies somewhere, such as between a crab and the net, to the other side.</summary>
    private void LeaveRest()
    {
        const float still = 0.05f, longest = 1;
        var isAtRest = m_SecondsToServe <= 0 && (m_Lastpositions[^1] - m_Lastpositions[0]).Length() < still;
        m_RestTime = isAtRest ? m_RestTime + (float)Physics.StepLength : 0;
        if (m_RestTime > longest && !(m_IsDropping && m_Last != null && TryDrop(m_Last)))
            Launch(ClampAngle(new Vector2(-SideOf(Transform.Position.X), 1), m_CharacterCollisionAngle), m_Force);
    }

    private void Handle(Collision collision)
    {
        const float secondsBetweenScores = 0.2f, aboveBall = 1.2f;
        var hit = collision.Other.SceneObject;
        switch (hit.Tag)
        {
            case MiniGameTags.Player when m_SecondsToServe > 0:
                break;
            case MiniGameTags.Player:
                AudioManager.Instance.PlaySound(Sounds + "Ball_hit");
                var crab = hit.GetComponent<AMG9Crab>()!;
                m_Last = crab;
                // Always towards the net. Whoever stands further behind the ball hits it further.
                var (offset, toNet) = ((Transform.Position - hit.Transform.Position).AsVector2(), -SideOf(hit.Transform.Position.X));
                var away = ClampAngle(
                    offset with { X = MathF.Max(offset.X * toNet, Nothing) * toNet }, m_CharacterCollisionAngle);
                var isSmash = crab == m_Player && crab.IsJumping && !m_IsServe;
                var isMissed = crab == m_Rival && !m_Rival.PlaysBack();
                m_IsDropping = isSmash || isMissed;
                // Otherwise somebody who only stands in the right place would win. A smash surprises the opponent.
                if (crab == m_Player && (m_Player.HasRun || !isSmash))
                    m_Rival.IsHurrying = !(m_Player.HasRun || m_IsServe && m_Player.HadRun);
                m_IsServe = false;
                if (isMissed)
                {
                    TryDrop(crab);
                    break;
                }
                var flat = ClampAngle(new(toNet, 0), m_CharacterCollisionAngle);
                if (isSmash && TryLaunchAwayFrom(m_Rival, s_Smash)
                    || crab == m_Rival && m_Rival.IsHurrying && TryLaunchAwayFrom(m_Player, flat))
                    break;
                m_IsDropping = false;
                Launch(away, m_Force);
                break;
            case MiniGameTags.Food or MiniGameTags.Bomb:
                AudioManager.Instance.PlaySound(Sounds + "Goal_scored");
                Launch(ClampAngle(m_Dir * new Vector2(1, -1), m_SurfaceCollisionAngle), m_Force * m_SurfaceBounceForcePercentage);
                m_IsDropping = false;
                if (m_ScoreCountTimer <= secondsBetweenScores || m_SecondsToServe > 0)
                    break;
                m_ScoreCountTimer = 0;
                (m_SecondsToServe, m_IsServe) = (BounceSeconds + ServeSeconds, false);
                m_Player.EndRally(hasWon: hit.Tag == MiniGameTags.Food);
                m_Rival.EndRally(hasWon: hit.Tag == MiniGameTags.Bomb);
                AudioManager.Instance.PlaySound(Sounds + (hit.Tag == MiniGameTags.Food ? "Correct_click" : "Incorrect_click"));
                if (hit.Tag == MiniGameTags.Food)
                {
                    InvokeUtils.ProtectedInvoke(UpdateScore, ScoreUpdate.OfPlayer(1));
                    m_Point.SceneObject.Copy().GetComponent<MGRisingMark>()!.Show(
                        Transform.Position + new Vector3(0, aboveBall, 0));
                    break;
                }
                InvokeUtils.ProtectedInvoke(UpdateLife, 1);
                MiniGameplayManager.ShowLostLife(Transform.Position);
                break;
            case MiniGameTags.Fence when !m_IsDropping:
                CollidedWithSideFence(collision);
                break;
        }
    }

    /// <summary>Lets the ball roll off a crab that does not play it back, on the side where there is room for it.</summary>
    /// <returns>False if it is already beside the crab.</returns>
    private bool TryDrop(AMG9Crab crab)
    {
        const float middleOfField = 4.2f, shareOfForce = 0.4f, beside = 1.2f;
        var place = crab.m_Shell.Bounds.Centre.X;
        var side = SideOf(middleOfField * SideOf(place) - place);
        if ((Transform.Position.X - place) * side >= beside)
            return false;
        Launch(new Vector2(0.9f * side, 0.45f), m_Force * shareOfForce);
        return true;
    }

    /// <summary>Hits the ball weakly or hard, so that it comes down away from this crab.</summary>
    /// <returns>False if it would not reach that crab's field.</returns>
    private bool TryLaunchAwayFrom(AMG9Crab crab, Vector2 direction)
    {
        var place = crab.m_Shell.Bounds.Centre;
        var (force, furthest) = (0f, 0f);
        for (var share = 0.75f; share <= 1.3f; share += 0.05f)
        {
            Launch(direction, m_Force * share);
            if (FindLanding(place.Y) is { } landing && SideOf(landing) == SideOf(place.X)
                && MathF.Abs(landing - place.X) is var distance && distance > furthest)
                (force, furthest) = (m_Force * share, distance);
        }
        Launch(direction, force);
        return force > 0;
    }

    private void Launch(Vector2 direction, float speed)
    {
        m_Body.Velocity = direction.Length() <= Nothing ? Vector2.Zero : Vector2.Normalize(direction) * speed;
        m_Body.Wake();
    }
}
