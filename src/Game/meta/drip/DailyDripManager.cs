/*
 * Holds the player's basket and the packages on sale, and preloads the rewards of both.
 * UpdateDailyDripStatus takes in new data and raises DailyDripStatusUpdated at its end. Rewards
 * need the static configuration, so LoadRewards runs either from there or once the configuration
 * has loaded, whichever makes both available.
 */
namespace Marrowick.Game;

/// <summary>Knows the player's basket, which gives a gift per day, and the baskets on sale.</summary>
public sealed class DailyDripManager : ASingleton<DailyDripManager>
{
    private readonly List<StorePackage> m_DailyDripStorePackages = [];

    public DailyDripManager() => StaticConfigController.Instance.OnLoaded += StaticConfigLoaded;

    public event Action? DailyDripStatusUpdated;

    public List<StorePackage> DailyDripStorePackages => m_DailyDripStorePackages;

    public DailyDripStatus? ActiveDailyDrip { get; private set; }

    /// <summary>True when the contents of the baskets have loaded or failed to load.</summary>
    public bool DailyDripRewardsLoaded { get; private set; }

    /// <summary>Server time in milliseconds; −1 without a basket.</summary>
    public long NextUncollectedDay => ActiveDailyDrip?.nextCollectionAvailableDate ?? -1;

    /// <summary>Null keeps the current value.</summary>
    public void UpdateDailyDripStatus(DailyDripStatus[]? dailyDripStatus, GlobalStoreTile[]? autoPopStoreTiles)
    {
        // Only the first status counts. An empty array, unlike null, removes the current basket.
        if (dailyDripStatus is not null)
            ActiveDailyDrip = dailyDripStatus.FirstOrDefault();
        if (autoPopStoreTiles is not null)
        {
            m_DailyDripStorePackages.Clear();
            m_DailyDripStorePackages.AddRange(autoPopStoreTiles.SelectMany(static tile => tile.packages).Where(IsDailyDrip));
            // The flag falls for the new packages. If the configuration is not loaded yet,
            // StaticConfigLoaded starts the loading later.
            DailyDripRewardsLoaded = false;
            if (StaticConfigController.Instance.IsConfigLoaded)
                LoadRewards();
        }
        InvokeUtils.ProtectedInvoke(DailyDripStatusUpdated);
    }

    public void LoadRewards()
    {
        var days = StaticConfigController.Instance.Config?.dailyDripDays;
        // A set, because several days or baskets can share a reward, which then needs to be
        // requested only once.
        var ids = new HashSet<int>();
        foreach (var package in m_DailyDripStorePackages)
            ids.UnionWith((days?.GetValueOrDefault(package.reward!.contents[0].refId) ?? []).Select(static day => day.rewardId));
        // Ids of 0 or less name no reward to load and are left out.
        if (ActiveDailyDrip is { } active)
            ids.UnionWith(active.days.Select(day => day.GetRewardId(active.dripId)).Where(static id => id > 0));
        RewardManager.Instance.LoadUncachedRewards([.. ids], _ => DailyDripRewardsLoaded = true);
    }

    public override void Destroy()
    {
        StaticConfigController.Instance.OnLoaded -= StaticConfigLoaded;
        base.Destroy();
    }

    /// <summary>
    /// Requires exactly one content of the right type, which lets other code read contents[0] of
    /// these packages as the basket's id.
    /// </summary>
    private static bool IsDailyDrip(StorePackage package) =>
        package.reward is { contents: [{ type: AwardableItemType.DailyDrip }] };

    private void StaticConfigLoaded() => LoadRewards();
}
