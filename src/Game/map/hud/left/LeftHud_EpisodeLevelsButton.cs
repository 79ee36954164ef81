/*
 * Shows the time left in the first active episode beside its icon, and opens the level intro on a
 * tap. Refresh runs when the button is enabled and on each frame, but writes the label only when
 * the whole second changes, and replaces the icon and the venue requirements only when the episode
 * does. A tap goes through Open, which asks IsFree first and then checks that the episode is still
 * running.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens the levels of the running episode.</summary>
public sealed class LeftHud_EpisodeLevelsButton : MapHudItemView
{
    [Authored] internal AssetRequirementSet[] m_AssetRequirements = [];
    [Authored] internal AsyncImageLAF m_ButtonIcon;
    [Authored] internal Label m_TimeLeftLabel;
    [Authored] internal VenueBundlesConfig m_BundlesByVenueId;

    /// <summary>
    /// GetSecondsLeft cannot return -1, so the first Refresh writes the label even when 0 seconds
    /// are left.
    /// </summary>
    private int m_LastEventSecondsLeft = -1;
    private int m_LastActiveEpisodeId = -1;
    private AssetRequirementSet[] m_VenueAssetRequirements = [];

    private static StaticConfigController Config => StaticConfigController.Instance;

    private static DateTime Now => ServerTimeController.Instance.GetServerDateTime();

    public static bool ShouldShow(DateTime now) =>
        GetSecondsLeft(Config.GetFirstActiveEpisodeConfig(now), now) > 0
        && EpisodeLevelUtils.HasActiveEpisodeChapter(now);

    public void OnTapped()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_2");
        Open();
    }

    protected override void Enabled() => Refresh();

    protected override void Frame() => Refresh();

    /// <summary>
    /// Whole seconds, rounded down and not below 0. With 0.9 seconds left the result is 0, which
    /// already hides the button and stops it from opening; no episode counts the same.
    /// </summary>
    private static int GetSecondsLeft(EpisodeConfig? episode, DateTime now) =>
        episode is null ? 0 : (int)Math.Max((episode.endDate - now).TotalSeconds, 0);

    private void Open()
    {
        // The time is read anew, since the episode may have ended after the button was last
        // refreshed.
        if (IsFree(Open, [.. m_AssetRequirements, .. m_VenueAssetRequirements])
            && GetSecondsLeft(Config.GetFirstActiveEpisodeConfig(Now), Now) > 0)
            EpisodeLevelUtils.OpenLevelIntro(null);
    }

    private void Refresh()
    {
        var (now, episode) = (Now, Config.GetFirstActiveEpisodeConfig(Now));
        var secondsLeft = GetSecondsLeft(episode, now);
        if (secondsLeft != m_LastEventSecondsLeft)
            ShowTimeLeft(m_TimeLeftLabel, secondsLeft);
        m_LastEventSecondsLeft = secondsLeft;
        // Without an episode, the last icon and requirements stay as they are.
        if (episode is null || episode.id == m_LastActiveEpisodeId)
            return;
        m_LastActiveEpisodeId = episode.id;
        ShowIcon(episode);
        // One set for each distinct venue among the levels. OfType drops the nulls of venues that
        // have no set.
        m_VenueAssetRequirements =
        [
            .. episode.levels.Select(static level => level.venueId).Distinct()
                .Select(m_BundlesByVenueId.GetRequirementSet).OfType<AssetRequirementSet>(),
        ];
    }

    private void ShowIcon(EpisodeConfig episode)
    {
        var icon = episode.GetMapHudIcon("del_quick_play");
        if (icon is null)
            DebugUtils.LogError(
                $"Episode with id '{episode.id}' does not define the asset 'map_hud_icon,del_quick_play'! Because of this "
                + "problem, no icon will display for this episode on the HUD.",
                maxRepetitions: 1);
        m_ButtonIcon.SetSpriteAsync(icon);
    }
}
