/*
 * Moves Nell between the start and the pillars by tweening the position of m_Avatar, with skeleton
 * animations and sounds started alongside. Runs and slides go through MoveToStart, whose callback
 * switches the animation on arrival, while JumpToPillar computes its own arc. VIPLevelIntro drives
 * it: Populate first, then a teleport or a run for the opening, then a jump after a win or a slide
 * after a loss. Movement and animation end independently of each other, and for the slide
 * m_CancelLoop settles which came first.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Nell on the pillars: she runs to the start, jumps to the next one, and slides back after a loss.</summary>
public sealed partial class VIPLevelAvatar : Component
{
    private const float SecondsBeforeJump = 0.4f, SecondsOfFade = 0.5f;

    /// <summary>Moving object.</summary>
    [Authored] internal SceneObject m_Avatar;
    [Authored] internal SkeletonGraphic m_AvatarAnimation;

    /// <summary>Position before the first pillar.</summary>
    [Authored] internal SceneObject m_StartTarget;
    [Authored] internal SceneObject?[] m_PillarTargets = [];

    // World units per second.
    [Authored] internal float m_HorizontalSpeed = 20;
    [Authored] internal float m_FallSpeed = 15;
    [Authored] internal float m_JumpHeight = 5;

    /// <summary>Seconds.</summary>
    [Authored] internal float m_JumpTime = 1;

    [Authored] internal string m_LevelFailBegin = "LevelsSlipEnter";
    [Authored] internal string m_LevelFailLoop = "LevelsSlipLoop";
    [Authored] internal string m_LevelFailExit = "LevelsSlipExit";
    [Authored] internal string m_LevelAdvance = "LevelsJump";
    [Authored] internal string m_LevelIdle = "CinematicIdle";
    [Authored] internal string m_LevelRun = "TravelingFastSide";

    /// <summary>Seconds before she slides back.</summary>
    [Authored] internal float m_LevelFailMoveDelay = 1.2f;

    /// <summary>Set when she lands before the slide animation has started.</summary>
    private bool m_CancelLoop;

    public void Populate() =>
        (m_SpeechBubbleNegativeCount, m_SpeechBubblePositiveCount) =
        (CountLines(m_SpeechBubbleNegative), CountLines(m_SpeechBubblePositive));

    public void TriggerAnimation(string trigger)
    {
        var animator = SceneObject.GetComponent<Animator>();
        if (animator != null)
            animator.SetTrigger(trigger);
    }

    public void TransitionToStart()
    {
        Play(m_LevelRun, isLooped: true);
        MoveToStart(m_HorizontalSpeed, 0, () => Play(m_LevelIdle, isLooped: true));
    }

    public void FailToStart()
    {
        // Landing leaves this set to true, so without the reset a second slide would skip its
        // loop.
        m_CancelLoop = false;
        Play(m_LevelFailBegin, isLooped: false, () =>
        {
            // When the begin animation ends after the landing, the exit animation has already been
            // requested. Starting the loop then would leave her sliding on the spot.
            if (!m_CancelLoop)
                Play(m_LevelFailLoop, isLooped: true);
            m_CancelLoop = false;
        });
        AudioManager.Instance.PlaySound("event:/sfx/vip_levels/pimsy_fall_slide");
        MoveToStart(m_FallSpeed, m_LevelFailMoveDelay, () =>
        {
            m_CancelLoop = true;
            Play(m_LevelFailExit, isLooped: false, () => Play(m_LevelIdle, isLooped: true));
            AudioManager.Instance.PlaySound("event:/sfx/vip_levels/pimsy_fall_land");
        });
    }

    public void TeleportToStart() => m_Avatar.Transform.Position = m_StartTarget.Transform.Position;

    public void JumpToPillar(int pillar, Action? onComplete)
    {
        // The start is read before the delay. Anything that moves her in those 0.4 seconds is
        // undone when MoveTo begins from the old position.
        var (place, start, end) = (m_Avatar.Transform, m_Avatar.Transform.Position, GetPillarTargetLocation(pillar));
        var share = 0f;
        // Delay and jump add up, so with the default time onComplete comes after 0.4 + 1 = 1.4
        // seconds. AdvanceLevel gives the reward from it.
        Tween.Value(() => share, MoveTo, 1, m_JumpTime)
            .WithEase(Ease.Linear).WithDelay(SecondsBeforeJump).BoundTo(this).OnEnd(() => onComplete?.Invoke());
        // Starts at once while the tween still waits, which gives the animation 0.4 seconds before
        // she leaves the pillar.
        Play(m_LevelAdvance, isLooped: false, () => Play(m_LevelIdle, isLooped: true));
        AudioManager.Instance.PlaySound("event:/sfx/vip_levels/pimsy_jump");

        void MoveTo(float t)
        {
            share = t;
            // Parabola that is zero at both ends and highest halfway. With a height of 5, t = 0
            // gives 0, t = 0.25 gives 3.75, t = 0.5 gives 5 and t = 1 gives 0, so she lands
            // exactly on the target.
            var arc = m_JumpHeight * (1 - 4 * (t - 0.5f) * (t - 0.5f));
            // Z stays her own, so a jump does not change her depth, unlike the teleports, which
            // copy the whole position.
            place.Position = new Vector3(
                start.X + (end.X - start.X) * t, start.Y + (end.Y - start.Y) * t + arc, place.Position.Z);
        }
    }

    /// <summary>Returns zero for a pillar that does not exist.</summary>
    public Vector3 GetPillarTargetLocation(int pillar)
    {
        var target = m_PillarTargets.ElementAtOrDefault(pillar);
        return target == null ? Vector3.Zero : target.Transform.Position;
    }

    /// <summary>Moves her to the pillar of the last level won.</summary>
    public void TeleportToCurrentPillar() => TeleportToPillar(VIPUtils.GetCurrentLevelId() - 1);

    /// <param name="pillar">Negative for the start.</param>
    public void TeleportToPillar(int pillar)
    {
        if (pillar < 0)
        {
            TeleportToStart();
            return;
        }
        // Beyond the last pillar she stays where she is, without a fade.
        if (pillar >= m_PillarTargets.Length)
            return;
        m_Avatar.Transform.Position = GetPillarTargetLocation(pillar);
        m_AvatarAnimation.Colour = m_AvatarAnimation.Colour.WithAlpha(0);
        m_AvatarAnimation.TweenAlpha(1, SecondsOfFade).WithEase(Ease.InSine);
    }

    private void MoveToStart(float speed, float delay, Action onEnd)
    {
        // The duration follows from the distance at the time of the call: 30 units at a speed of
        // 15 take 2 seconds, after the delay. The speed must be above zero.
        var (place, end) = (m_Avatar.Transform, m_StartTarget.Transform.Position);
        place.TweenPosition(end, Vector3.Distance(place.Position, end) / speed)
            .WithEase(Ease.Linear).WithDelay(delay).BoundTo(this).OnEnd(onEnd);
    }

    private void Play(string animation, bool isLooped, Action? onEnd = null) =>
        SkeletonUtils.Play(m_AvatarAnimation, animation, isLooped, onEnd is null ? null : _ => onEnd());
}
