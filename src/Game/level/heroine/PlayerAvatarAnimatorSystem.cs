/*
 * Once per batch of time updates, each unlocked attendant with a skeleton gets one of three
 * treatments, tested in this order: a work animation that overrides the rest, walking, or standing
 * with an occasional fidget. Animate makes that choice, then turns the figure by the sign of its X
 * scale and lets PlayerAnimationUtils set the arms. The fidget timer lives in the system, not on
 * the entity, so all attendants share it; working, walking and carrying restart it.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Chooses the heroine's animation: working, walking, standing or fidgeting.</summary>
public sealed class PlayerAvatarAnimatorSystem(Contexts contexts)
    : ObservableReactiveSystem<InputEntity>(contexts.input), IInitializeSystem
{
    private const string Idle = "Idle1";
    private const float MinFidgetDelay = 3;
    private const float MaxFidgetDelay = 6;

    /// <summary>Speed in units per second at which the walking animation fits the ground.</summary>
    private const float StrideSpeed = 2.4f;

    /// <summary>Tolerance for directions that are exactly vertical.</summary>
    private const float Straight = 0.001f;

    private static readonly string[] s_Fidgets = ["Fidget1", "Fidget2", "Fidget3", "Fidget4", "Fidget5"];

    private readonly Group<GameEntity> m_AnimatableAttendantEntities = contexts.game.GetGroup(GameMatcher
        .AllOf(GameMatcher.Attendant, GameMatcher.Skeleton, GameMatcher.Direction2D)
        .NoneOf(GameMatcher.AnimatorLock));

    /// <summary>
    /// Length of the wait that PutOffFidget restores. It is drawn anew only when a fidget
    /// completes, so an interrupted one leaves it as it was.
    /// </summary>
    private float m_NextFidgetDelay = MaxFidgetDelay;

    /// <summary>Time until the next fidget.</summary>
    private float m_TimeIdle;

    private bool m_IsFidgeting;

    /// <summary>
    /// With the time at 0, the first frame in which she stands with empty hands starts a fidget at
    /// once.
    /// </summary>
    public void Initialize() => (m_NextFidgetDelay, m_TimeIdle, m_IsFidgeting) = (MaxFidgetDelay, 0, false);

    protected override Collector<InputEntity> GetTrigger(Context<InputEntity> context) =>
        new(context, InputMatcher.DeltaTime.Added());

    protected override bool Filter(InputEntity entity) =>
        entity.hasDeltaTime && m_AnimatableAttendantEntities.Count > 0;

    protected override void Execute(List<InputEntity> entities)
    {
        base.Execute(entities);
        foreach (var attendant in m_AnimatableAttendantEntities.GetEntities())
        {
            var figure = attendant.skeleton.animation;
            if (figure != null)
                Animate(attendant, figure, contexts.input.deltaTime.value);
        }
    }

    private static bool KeepsOverride(GameEntity attendant, float seconds)
    {
        if (!attendant.hasPlayerAnimationOverride)
            return false;
        var work = attendant.playerAnimationOverride;
        // A timed override counts down in its component and ends early when she moves, whereas an
        // untimed one stays as long as its name is not empty. With 0.05 seconds left and frames of
        // 0.02, it holds at 0.03 and 0.01 and is removed at -0.01.
        if (work.overrideAnimationName != "" && (!work.willIdleAfterDuration
            || (work.timeUntilIdle -= seconds) >= 0 && !PlayerAnimationUtils.IsMoving(attendant)))
            return true;
        attendant.RemovePlayerAnimationOverride();
        return false;
    }

    /// <returns>Whether she faces left.</returns>
    private static bool Walk(GameEntity attendant, SkeletonAnimation figure, bool isPaused)
    {
        var direction = attendant.direction2D.direction2D;
        var view = MathF.Abs(direction.X) > Straight ? "TravelingFastSide"
            : direction.Y > 0 ? "TravelingFastBack"
            : "TravelingFastFront";
        Play(figure, view, loop: true);
        // A speed of 3.6 gives a time scale of 1.5, and a pause gives 0, which freezes the stride
        // instead of changing to Idle.
        var speed = isPaused || !attendant.hasPathFollowSpeed ? 0 : FollowPath2DSystem.GetSpeed(attendant);
        SkeletonUtils.GetTrack(figure.State, 0)?.TimeScale = speed / StrideSpeed;
        return direction.X < -Straight;
    }

    private static void Play(SkeletonAnimation figure, string name, bool loop)
    {
        // Called every frame, so an animation that is already current must not be started again,
        // or it would stay at its beginning. The loop flag therefore takes effect only with a
        // change of name.
        if (figure.AnimationName != name)
            SkeletonUtils.Play(figure, name, loop, null);
    }

    private void Animate(GameEntity attendant, SkeletonAnimation figure, float seconds)
    {
        var facesLeft = false;
        if (KeepsOverride(attendant, seconds))
        {
            // The work may have interrupted a fidget, which does not loop.
            figure.loop = true;
            EntityAnimatorUtils.Animate(attendant, attendant.playerAnimationOverride.overrideAnimationName);
            facesLeft = attendant.playerAnimationOverride.flipX;
            PutOffFidget();
        }
        else if (PlayerAnimationUtils.IsMoving(attendant))
        {
            facesLeft = Walk(attendant, figure, isPaused: seconds == 0);
            PutOffFidget();
        }
        else
        {
            Stand(figure, PlayerAnimationUtils.CountCarried(attendant) > 0, seconds);
        }

        // CopySign changes only the direction and keeps the size, whichever way she faced before.
        var scale = figure.Transform.LocalScale;
        figure.Transform.LocalScale = new Vector3(MathF.CopySign(scale.X, facesLeft ? -1 : 1), scale.Y, scale.Z);
        // Must come after the turn, since the containers swap hands.
        PlayerAnimationUtils.UpdateHandHoldView(attendant);
    }

    private void Stand(SkeletonAnimation figure, bool carries, float seconds)
    {
        if (carries)
        {
            PutOffFidget();
            Play(figure, Idle, loop: true);
        }
        else if (m_IsFidgeting)
        {
            if (!SkeletonUtils.IsCurrentStateComplete(figure))
                return;
            // This frame still shows the finished fidget. Idle follows in the next one, so the
            // same fidget can be drawn twice running despite the name check in Play.
            m_NextFidgetDelay = Runtime.Random.Range(MinFidgetDelay, MaxFidgetDelay);
            PutOffFidget();
        }
        else
        {
            m_TimeIdle -= seconds;
            m_IsFidgeting = m_TimeIdle <= 0;
            var name = m_IsFidgeting ? s_Fidgets[Runtime.Random.Range(0, s_Fidgets.Length)] : Idle;
            Play(figure, name, loop: !m_IsFidgeting);
        }
    }

    private void PutOffFidget() => (m_IsFidgeting, m_TimeIdle) = (false, m_NextFidgetDelay);
}
