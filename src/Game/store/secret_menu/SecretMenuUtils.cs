namespace Marrowick.Game;

/// <summary>Checks whether an episode is running, with a tolerance for clock differences, and what its currency opens.</summary>
public static class SecretMenuUtils
{
    private static StaticConfigController Config => StaticConfigController.Instance;

    /// <summary>Whether the player has reached all free rewards, so that more currency only opens something with a pass.</summary>
    public static bool NeedsPass => DashboardManager.Instance.CachedGetResponse is { } dashboard
        && FindRewardsToReach(dashboard) is { Length: > 0 } nodes
        && IsAllReached(nodes, EpisodeUtils.GetActiveEpisodeOwnedCurrency());

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    /// <summary>Returns the row that currency leads along: the free one until the player has a pass, whose last reward repeats.</summary>
    public static EpisodeCurrencyMeterNode[] FindRewardsToReach(GetDashboardResponse dashboard)
    {
        var above = SecretMenuScroller.MergeNodes(dashboard.PaidCurrencyMeter, dashboard.SMPCurrencyMeter);
        return dashboard.IsPaidMeterUnlocked && above.Length >= dashboard.FreeCurrencyMeter.Length
            ? [.. above.Where(static node => node.baseThreshold > 0)]
            : dashboard.FreeCurrencyMeter;
    }

    public static bool IsAllReached(EpisodeCurrencyMeterNode[] nodes, int balance) =>
        Array.TrueForAll(nodes, node => !node.isRepeating && node.GetThreshold() <= balance);

    /// <param name="timeDriftCompensate">Seconds by which the period is extended at both ends.</param>
    public static bool IsEpisodeActive(EpisodeConfig? cfg, float timeDriftCompensate) =>
        IsEpisodeActive(cfg, Now, timeDriftCompensate);

    /// <inheritdoc cref="IsEpisodeActive(EpisodeConfig?, float)"/>
    public static bool IsEpisodeActive(EpisodeConfig? cfg, DateTime now, float timeDriftCompensate) =>
        cfg is not null
        && cfg.HasEpisodeStarted(now.AddSeconds(timeDriftCompensate))
        && !cfg.HasEpisodeExpired(now.AddSeconds(-timeDriftCompensate));

    /// <inheritdoc cref="IsEpisodeActive(EpisodeConfig?, float)"/>
    public static EpisodeConfig? GetFirstActiveEpisodeConfig(float timeDriftCompensate) =>
        GetFirstActiveEpisodeConfig(Now, timeDriftCompensate);

    /// <inheritdoc cref="IsEpisodeActive(EpisodeConfig?, float)"/>
    public static EpisodeConfig? GetFirstActiveEpisodeConfig(DateTime now, float timeDriftCompensate)
    {
        foreach (var episode in Config.Config?.episodes ?? [])
        {
            if (IsEpisodeActive(episode, now, timeDriftCompensate))
                return episode;
        }
        return null;
    }
}
