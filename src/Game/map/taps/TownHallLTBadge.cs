/*
 * Shows a badge with a countdown while the town hall is unlocked and a limited-time memento is
 * active. UpdateBadgeVisibility recomputes both on creation, when the timer expires and, while
 * enabled, when player data changes.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Badge on the town hall for a memento that can be earned for a limited time.</summary>
public sealed class TownHallLTBadge : Component
{
    [Authored] internal SceneObject m_LTBadge;
    [Authored] internal MarrowickUITimer m_Timer;

    public void UpdateBadgeVisibility()
    {
        // An event can still arrive after this component has been destroyed.
        if (this == null)
            return;
        var config = StaticConfigController.Instance;
        var isShown = FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.TownHall)
            && config.LimitedTimeMementoActive();
        SceneNodeView.SetActive(m_LTBadge, isShown);
        // A hidden badge has no end date, so the timer gets 0.
        m_Timer.PopulateEndDateMS(isShown ? config.TimeToFirstMementoExpiration() : 0);
    }

    protected override void Created()
    {
        m_Timer.OnTimerExpiredEvent += UpdateBadgeVisibility;
        UpdateBadgeVisibility();
    }

    protected override void Enabled() => PlayerDataController.Instance.OnUpdated += UpdateBadgeVisibility;

    protected override void Disabled()
    {
        if (PlayerDataController.InstanceOrNull is { } player)
            player.OnUpdated -= UpdateBadgeVisibility;
    }
}
