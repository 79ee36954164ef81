namespace Marrowick.Game;

/// <summary>Checks whether an episode is running, with a tolerance for clock differences.</summary>
public static class SecretMenuUtils
{
    private static StaticConfigController Config => StaticConfigController.Instance;

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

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
