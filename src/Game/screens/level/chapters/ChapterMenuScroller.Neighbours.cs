/*
 * Lets the player move from one venue's chapter menu to that of the venue with the next lower or
 * higher id. RebuildUI calls ShowNeighbours, which sets up an arrow for each side or hides it, and
 * Disabled calls ForgetNeighbours to detach the click handlers. A click goes through GoTo, which
 * marks the next opening as instant and hands over to ChapterMenuCloser for the change of venue.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Arrows to the previous and next venue.</remarks>
public sealed partial class ChapterMenuScroller
{
    [Authored] internal VenueIconsConfig m_VenueIconsConfig;
    [Authored] internal ChapterMenuCloser m_ChapterMenuCloser;
    [Authored] internal SceneObject m_PreviousVenueContainer;
    [Authored] internal SceneObject m_NextVenueContainer;
    [Authored] internal Image m_PreviousVenueIcon;
    [Authored] internal Image m_NextVenueIcon;
    [Authored] internal VenueBundlesSelector m_PreviousVenueBundlesSelector;
    [Authored] internal VenueBundlesSelector m_NextVenueBundlesSelector;

    /// <summary>Shown when the running episode's tokens can be earned in that venue.</summary>
    [Authored] internal Image m_PreviousVenueEpisodeCurrencyIcon;

    /// <inheritdoc cref="m_PreviousVenueEpisodeCurrencyIcon"/>
    [Authored] internal Image m_NextVenueEpisodeCurrencyIcon;

    /// <summary>
    /// Without a selected venue, falls back to the venue of the level where stars can be earned,
    /// and then to venue 1.
    /// </summary>
    public static int GetSelectedVenueId() =>
        Selection.SelectedVenue?.id ?? VenueProgressUtils.FindLevelToEarnStars()?.Path.venueId ?? 1;

    public static int GetPrevVenueId() => GetSelectedVenueId() - 1;

    public static int GetNextVenueId() => GetSelectedVenueId() + 1;

    public static bool HasPreviousVenue() => IsNeighbour(GetPrevVenueId());

    public static bool HasNextVenue() => IsNeighbour(GetNextVenueId());

    public void GoToPreviousVenue() => GoTo(
        GetPrevVenueId(), m_PreviousVenueBundlesSelector, "event:/sfx/general_ui/tap_generic_back_1",
        ScreenTransitionAnimator.SequenceType.SlideRight);

    public void GoToNextVenue() => GoTo(
        GetNextVenueId(), m_NextVenueBundlesSelector, "event:/sfx/general_ui/tap_generic_positive_1",
        ScreenTransitionAnimator.SequenceType.SlideLeft);

    /// <summary>
    /// Restaurant rows are left out on both sides: they show no arrows themselves, and no arrow
    /// leads to one. Other venues must have a valid id and be unlocked.
    /// </summary>
    private static bool IsNeighbour(int venueId)
    {
        var config = StaticConfigController.Instance;
        return config.GetVenueById(GetSelectedVenueId()) is not { isRestaurantRow: true }
            && LevelSelectionController.IsValidVenueId(venueId)
            && LevelSelectionController.IsVenueUnlocked(venueId)
            && config.GetVenueById(venueId) is not { isRestaurantRow: true };
    }

    private void ShowNeighbours(int venueId)
    {
        ShowNeighbour(
            HasPreviousVenue(), venueId - 1, GoToPreviousVenue, m_PreviousVenueContainer, m_PreviousVenueIcon,
            m_PreviousVenueBundlesSelector, m_PreviousVenueEpisodeCurrencyIcon);
        ShowNeighbour(
            HasNextVenue(), venueId + 1, GoToNextVenue, m_NextVenueContainer, m_NextVenueIcon,
            m_NextVenueBundlesSelector, m_NextVenueEpisodeCurrencyIcon);
    }

    private void ShowNeighbour(
        bool exists, int venueId, Action go, SceneObject container, Image icon, VenueBundlesSelector bundles,
        Image badge)
    {
        var button = container.FindBelow<Button>(withInactive: true);
        SceneNodeView.SetActive(container, exists && button != null);
        if (!exists || button == null)
            return;
        // RebuildUI may run more than once while the view is enabled. Removing the handler first
        // keeps it registered once, so that one click does not start two moves.
        button.Clicked.Remove(go);
        button.Clicked.Add(go);
        if (m_VenueIconsConfig.HasSmallVenueIcon(venueId))
            (icon.Sprite, icon.KeepsAspect) = (m_VenueIconsConfig.GetSmallVenueIcon(venueId), true);
        bundles.SetVenueId(venueId);
        // The badge stays hidden until the rewards are known, the venue proves to have episode
        // currency to earn, and its icon has loaded.
        badge.IsEnabled = false;
        var chapters = StaticConfigController.Instance.GetVenueById(venueId)!.chapters.Values;
        EpisodeUtils.LearnGoalRewards(
            chapters.SelectMany(static chapter => chapter.levels.Values), () => ShowEpisodeCurrency(venueId, badge));
    }

    private void ShowEpisodeCurrency(int venueId, Image badge)
    {
        if (!EpisodeUtils.DoesVenueHaveAvailablePassiveEpisodeCurrency(venueId))
            return;
        EpisodeUtils.AsyncLoadEpisodeCurrencyIcon((_, sprite) =>
        {
            // The icon arrives through a callback, by which time the menu may have been left. This
            // component and the badge are therefore checked again, and a missing sprite leaves the
            // badge hidden.
            if (sprite != null && this != null && badge != null)
                (badge.Sprite, badge.IsEnabled) = (sprite, true);
        });
    }

    private void ForgetNeighbours()
    {
        Forget(m_PreviousVenueContainer, GoToPreviousVenue);
        Forget(m_NextVenueContainer, GoToNextVenue);

        // Looks up inactive buttons too, since a hidden arrow may still hold a handler from an
        // earlier rebuild.
        static void Forget(SceneObject container, Action go)
        {
            var button = container.FindBelow<Button>(withInactive: true);
            if (button != null)
                button.Clicked.Remove(go);
        }
    }

    private void GoTo(
        int venueId, VenueBundlesSelector bundles, string sound, ScreenTransitionAnimator.SequenceType transition)
    {
        // Until the bundles of the target venue are loaded, a click does nothing and plays no
        // sound.
        if (!bundles.IsRequirementSetLoaded())
            return;
        AudioManager.Instance.PlaySound(sound);
        // Must be set before the menu is replaced. The next menu reads it in StartInitialScrolling
        // and clears it, so it slides in already standing at its level.
        GameState.Of<Opening>().IsInstant = true;
        m_ChapterMenuCloser.CloseAndOpenChapterMenu(venueId, transition);
    }
}
