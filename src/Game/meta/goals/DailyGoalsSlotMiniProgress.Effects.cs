/*
 * Turns the collected and collectible states of the goal into the scale of its dot and into two
 * flourishes. Refresh and Frame call UpdateGoalDot, which steers three factors and multiplies them
 * into one scale. It starts Celebrate when a goal is collected but m_PrevDisplayedGoalAsCollected,
 * which Refresh seeds, is still false. UpdateFlourish is a state machine whose state is the
 * current animation label.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>The dot pulses while a reward can be collected, and grows when it has been.</remarks>
public sealed partial class DailyGoalsSlotMiniProgress
{
    private const string kRewardCollectibleAnim_Intro = "intro";
    private const string kRewardCollectibleAnim_Loop = "main_loop";
    private const string kRewardCollectibleAnim_Outro = "outro";
    private const string Burst = "pip_flourish";

    private const float SecondsToShow = 0.75f;
    private const float SecondsToSwell = 0.85f;
    private const float SecondsToBreathe = 0.35f;

    private readonly TweenedFloat m_GoalDotTween_Show = new(0);
    private readonly TweenedFloat m_GoalDotTween_Collectible = new(0);
    private readonly TweenedFloat m_GoalDotTween_JustCollected = new(0);

    /// <summary>
    /// Targets are 0 or 1, so the tween starts at the opposite end: target 1 runs from 0 to 1,
    /// target 0 from 1 to 0.
    /// </summary>
    private static void Send(TweenedFloat factor, float target, float seconds, Ease easing) =>
        factor.Tween(1 - target, target, seconds, easing);

    private void UpdateGoalDot(bool isImmediate)
    {
        var (isCollected, canBeCollected) = (ShouldDisplayAsCollected, CanBeCollected);
        Send(
            m_GoalDotTween_Show, isCollected || canBeCollected ? 1 : 0,
            isImmediate ? 0 : SecondsToShow, Ease.InOutCubic);

        var hasJustBeenCollected = isCollected && !m_PrevDisplayedGoalAsCollected;
        // While one of these conditions holds the celebration back, m_PrevDisplayedGoalAsCollected
        // stays false, so a later frame tries again.
        var celebrates = hasJustBeenCollected && !m_IsRefreshing && !SceneManager.Instance.IsTransitioning
            && ProgressModal.IsOnTop;
        // Once fully swollen, the dot shrinks back. When the goal no longer counts as collected,
        // the flag is cleared so that the next collection is celebrated too.
        if (celebrates)
            Celebrate();
        else if (m_PrevDisplayedGoalAsCollected && m_GoalDotTween_JustCollected is { Value: 1 } swollen
            && !swollen.IsTweening())
            Send(m_GoalDotTween_JustCollected, 0, SecondsToSwell, Ease.InOutCubic);
        else if (!isCollected && !m_GoalDotTween_JustCollected.IsTweening())
            m_PrevDisplayedGoalAsCollected = false;

        // The pulse also goes on while a celebration is waiting. Each finished tween is followed
        // by one to the other end, since 1 - EndValue swaps 0 and 1.
        if (!canBeCollected && !(hasJustBeenCollected && !celebrates))
            Send(m_GoalDotTween_Collectible, 0, SecondsToBreathe, Ease.InOutBounce);
        else if (!m_GoalDotTween_Collectible.IsTweening())
            Send(m_GoalDotTween_Collectible, 1 - m_GoalDotTween_Collectible.EndValue, SecondsToBreathe, Ease.InOutBounce);

        // For a fully shown dot, the pulse goes down to 1 * 0.85 = 0.85 and the swelling up to 1 *
        // 2 = 2.
        var scale = Positive(m_GoalDotTween_Show) * (1 - 0.15f * Math.Min(Positive(m_GoalDotTween_Collectible), 1))
            * (1 + Math.Min(Positive(m_GoalDotTween_JustCollected), 1));
        m_GoalDot.Transform.LocalScale = new(scale, scale, 1);
        GameObjectUtils.LazySetActive(m_GoalDot, scale > 0);

        static float Positive(TweenedFloat factor) => Math.Max(factor.Value, 0);
    }

    private void Celebrate()
    {
        // Makes the next UpdateGoalDot see an old collection, so the celebration runs once.
        m_PrevDisplayedGoalAsCollected = true;
        Send(m_GoalDotTween_JustCollected, 1, SecondsToSwell, Ease.InOutCubic);
        if (m_GoalRewardCollectedFlourish.SceneObject.IsActive)
            return;
        m_GoalRewardCollectedFlourish.SceneObject.IsActive = true;
        m_GoalRewardCollectedFlourish.Play(Burst, playLooped: false);
        AudioManager.Instance.PlaySound("event:/sfx/character_library/level_up_flourish");
    }

    /// <summary>Always completes a started animation cycle.</summary>
    private void UpdateFlourish()
    {
        var flourish = m_RewardCollectibleFlourish;
        var shows = CanBeCollected || IsLastGoalInSet && m_GoalSet!.HasUnclaimedMetaReward();
        var label = flourish.SceneObject.IsActive ? flourish.LabelName : "";
        // Intro and outro play to their end, whose event calls this method again; the loop may be
        // left at any call.
        if (flourish.SceneObject.IsActive && flourish.IsPlaying && label is not kRewardCollectibleAnim_Loop)
            return;
        // A reward that appears and is then collected gives "", intro, main_loop, outro and ""
        // again, which hides the flourish.
        var next = (shows, label) switch
        {
            (true, kRewardCollectibleAnim_Intro or kRewardCollectibleAnim_Loop) => kRewardCollectibleAnim_Loop,
            (true, _) => kRewardCollectibleAnim_Intro,
            (false, kRewardCollectibleAnim_Intro or kRewardCollectibleAnim_Loop) => kRewardCollectibleAnim_Outro,
            _ => "",
        };
        flourish.SceneObject.IsActive = next.Length > 0;
        if (next.Length > 0 && !(next == label && flourish.IsPlaying))
            flourish.Play(next, playLooped: next == kRewardCollectibleAnim_Loop);
    }
}
