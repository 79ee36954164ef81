/*
 * Shows either the wait for the next gift of an active daily drip or, without one, the time left
 * for a package on offer. OnDailyDripStatusUpdated chooses between them and sets timer, icon and
 * badge afresh, both when the button is enabled and when the manager reports a change. The timer's
 * expiry handler is attached only in the first case and turns the badge on. Open hands
 * DailyDripModal the package on offer, or null if there is none.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens the player's daily basket, or an offer to buy one.</summary>
public sealed class RightHud_DailyDripButton : MapHudItemView
{
    [Authored] internal AssetRequirementSet[] m_AssetRequirements = [];
    [Authored] internal MarrowickUITimer m_Timer;

    /// <summary>Used for baskets without a picture.</summary>
    [Authored] internal SceneObject m_DefaultIcon;

    [Authored] internal AsyncImageLAF m_CustomIcon;

    /// <summary>Badge while a gift can be collected.</summary>
    [Authored] internal SceneObject m_Waits;

    private static DailyDripManager Drip => DailyDripManager.Instance;

    private static long NowMS => ServerTimeController.Instance.GetServerTimeMS();

    public static bool ShouldShow(long nowMS) => Drip.ActiveDailyDrip is not null || FindPackage(nowMS) is not null;

    /// <summary>Returns whether a gift can be collected.</summary>
    public static bool IsDue(long nowMS) => Drip.ActiveDailyDrip?.nextCollectionAvailableDate <= nowMS;

    public void OnTapped()
    {
        AudioManager.Instance.PlaySound(TapSound);
        Open();
    }

    protected override void Started() => Drip.DailyDripStatusUpdated += OnDailyDripStatusUpdated;

    protected override void Enabled() => OnDailyDripStatusUpdated();

    protected override void Destroyed()
    {
        // The manager may be gone by now, and then there is nothing to unsubscribe from.
        if (DailyDripManager.InstanceOrNull is { } manager)
            manager.DailyDripStatusUpdated -= OnDailyDripStatusUpdated;
    }

    /// <summary>Returns the first available package. One with an end date of 0 never expires.</summary>
    private static StorePackage? FindPackage(long nowMS)
    {
        foreach (var package in Drip.DailyDripStorePackages)
        {
            if (!package.IsExpired(nowMS) && !package.purchased)
                return package;
        }
        return null;
    }

    private void Open()
    {
        if (IsFree(Open, m_AssetRequirements) && ShouldShow(NowMS))
            DailyDripModal.Open(FindPackage(NowMS));
    }

    private void OnDailyDripStatusUpdated()
    {
        // Removed before the cases split: an offer that runs out must not light the gift badge,
        // and repeated updates of an active drip must not attach the handler twice. Removing a
        // handler that is not attached does nothing.
        m_Timer.OnTimerExpiredEvent -= OnDailyDripTimerExpiredCanCollect;
        m_Waits.IsActive = false;
        if (Drip.ActiveDailyDrip is not { } active)
        {
            var package = FindPackage(NowMS);
            m_Timer.m_TimerStringKey = MarrowickUITimer.TimeLeft;
            m_Timer.PopulateEndDateMS(package?.endDate ?? 0);
            AssignIcon(package);
            return;
        }
        AssignIcon(null);
        m_Timer.m_TimerStringKey = "DailyDrip:Next";
        m_Timer.OnTimerExpiredEvent += OnDailyDripTimerExpiredCanCollect;
        // With the next gift at 5000 and a server time of 4000, the timer runs to 5000. From 5000
        // on the badge is shown at once, in line with IsDue.
        if (active.nextCollectionAvailableDate > NowMS)
            m_Timer.PopulateEndDateMS(active.nextCollectionAvailableDate);
        else
            OnDailyDripTimerExpiredCanCollect();
    }

    private void OnDailyDripTimerExpiredCanCollect()
    {
        m_Timer.Stop();
        m_Waits.IsActive = true;
    }

    private void AssignIcon(StorePackage? package)
    {
        var icon = package?.GetIcon("hud");
        GameObjectUtils.LazySetActive(m_DefaultIcon, icon is null);
        GameObjectUtils.LazySetActive(m_CustomIcon, icon is not null);
        if (icon is not null)
            m_CustomIcon.SetSpriteAsync(icon);
    }
}
