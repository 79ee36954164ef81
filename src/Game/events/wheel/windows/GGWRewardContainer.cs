/*
 * Fills two lists with copies of a slot template, for the rewards of one token type, the first
 * time it is enabled. The section for limited-time rewards is visible only if there are some, and
 * disappears when the event for the end of the time arrives.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Rewards for one kind of tokens, limited-time ones first.</summary>
public sealed class GGWRewardContainer : Component
{
    /// <summary>Type id on the server.</summary>
    [Authored] internal int rewardTypeId;

    [Authored] internal SceneObject m_LimitedTimeSection = null!;
    [Authored] internal SceneObject m_LimitedTimeSlots = null!;
    [Authored] internal SceneObject m_OtherSlots = null!;
    [Authored] internal SceneObject m_SlotTemplate = null!;
    [Authored] internal MarrowickUITimer m_Timer = null!;

    private bool m_IsFilled;

    protected override void Created() => GameEventManager.AddObserver<GGWRewardLimitedTimerOver>(OnTimeIsUp);

    protected override void Enabled()
    {
        // Later activations, such as returning to the tab, keep the slots that already exist.
        if (m_IsFilled)
            return;
        m_IsFilled = true;
        Fill(m_OtherSlots, GGWUtils.GetNonLTRewardsCostingTokens().Where(reward => reward.rewardTypeId == rewardTypeId), false);
        var limited = GGWUtils.GetLTRewardsCostingTokens(rewardTypeId);
        Fill(m_LimitedTimeSlots, limited, true);
        m_LimitedTimeSection.IsActive = limited.Count > 0;
        // The timer follows the first limited reward alone, using the end date of its first tag;
        // an empty list leaves the timer untouched.
        if (limited is [var first, ..])
            m_Timer.PopulateEndDateMS(
                DateTimeUtils.GetUnixTimeInMillisecondsFromDateTime(first.tags[0].dateRange.endDate));
    }

    protected override void Destroyed() => GameEventManager.RemoveObserver<GGWRewardLimitedTimerOver>(OnTimeIsUp);

    private void Fill(SceneObject parent, IEnumerable<GGWReward> rewards, bool isLimited)
    {
        // ToArray takes a copy, because destroying children changes the collection being walked.
        foreach (var old in parent.Children.ToArray())
            old.DestroyNow();
        foreach (var reward in rewards)
        {
            var slot = m_SlotTemplate.CopyUnder(parent);
            // The copy is switched on explicitly, so the template itself can stay inactive.
            slot.IsActive = true;
            slot.GetComponent<GGWRewardSlotUI>()!.Populate(reward, isLimited);
        }
    }

    private void OnTimeIsUp(GameEvent gameEvent)
    {
        m_Timer.Stop();
        m_LimitedTimeSection.IsActive = false;
    }
}
