namespace Marrowick.Game;

/// <summary>Whether an episode runs, for screens whose clocks may be a little off.</summary>
public static class SecretMenuUtils
{
    private static StaticConfigController Config => StaticConfigController.Instance;

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    /// <param name="timeDriftCompensate">So many seconds sooner and longer than it really does.</param>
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
