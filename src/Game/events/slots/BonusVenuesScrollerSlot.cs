/*
 * Shows one restaurant of the list, with progress and a play button if it is playable, or else a
 * description and an unlock button. Populate stores the venue id that the buttons and
 * FollowBundles rely on, so it has to run first. While enabled, the slot listens for unlocked
 * venues and populates itself again when its own is unlocked. Playing needs the venue's bundles,
 * then FindLevel picks the level for the chapter menu.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Restaurant outside the story: the player's progress, or how to get it.</summary>
public sealed class BonusVenuesScrollerSlot : Component
{
    [Authored] internal Label m_DescriptionLabel;
    [Authored] internal Button m_PlayButton;
    [Authored] internal Button m_UnlockButton;
    [Authored] internal Image m_VenueImage;
    [Authored] internal Label m_VenueTitle;
    [Authored] internal SceneObject m_ProgressMeter;
    [Authored] internal Label m_StarsEarnedLabel;
    [Authored] internal VenueBundlesConfig m_BundlesByVenueId;

    /// <summary>Shows the download of the restaurant's bundles.</summary>
    [Authored] internal BundleProgressView? m_BundleProgressView;

    /// <summary>
    /// Stays -1 until Populate, so it matches no real venue before that.
    /// </summary>
    private int m_VenueId = -1;
    /// <summary>
    /// Set by FollowBundles and checked before playing.
    /// </summary>
    private AssetRequirementSet? m_VenueRequirements;

    private static LevelSelectionController Selection => LevelSelectionController.Instance;

    public void Populate(int venueId)
    {
        m_VenueId = venueId;
        var (config, isPlayable) = (StaticConfigController.Instance, BonusVenuesScroller.IsPlayable(venueId));
        var name = StringManager.Instance.GetString(config.GetVenueById(venueId)?.locIdName);
        // The picture is active only if its icon has loaded, so a failed load leaves no empty
        // image.
        IconUtils.LoadImageAsync(
            m_VenueImage, AssetInBundle.GetVenueRewardIcon(venueId),
            static (image, isLoaded) => SceneNodeView.SetActive(image, isLoaded));
        m_VenueTitle.Text = name;
        GameObjectUtils.LazySetActive(m_ProgressMeter, isPlayable);
        // A venue without saved progress counts as 0 stars, shown for example as 0/45.
        var stars = PlayerDataController.Instance.GetVenueProgress(venueId)?.totalStarsEarned ?? 0;
        m_StarsEarnedLabel.Text = StringUtils.FormatNumbers($"{stars}/{config.GetEpisodeStarsForVenue(venueId)}");
        // Play and unlock depend on the same flag with opposite sign, so exactly one of them is
        // shown.
        GameObjectUtils.LazySetActive(m_PlayButton, isPlayable);
        GameObjectUtils.LazySetActive(m_UnlockButton, !isPlayable);
        GameObjectUtils.LazySetActive(m_DescriptionLabel, !isPlayable);
        m_DescriptionLabel.Localize("ProgressModal:BonusVenues:UnlockDesc", [name]);
        FollowBundles();
    }

    /// <summary>Opens the level played last, or else the last unlocked one.</summary>
    public void OnPlayButtonPressed()
    {
        // Stops before the sound and the selection, so an early press changes nothing in the
        // selected level.
        if (!AssetRequirementSet.VerifyLoaded(m_VenueRequirements))
            return;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive");
        // PushScene is not given the level, so the selection has to be made before the chapter
        // menu opens.
        Selection.SelectLevelPath(FindLevel());
        SceneManager.Instance.PushScene(ScenePaths.kChapterMenu);
        VeskaAnalyticsManager.Instance.LogPassthroughEvent("PROG", "ENTER_VENUE", v: $"{m_VenueId}");
    }

    public void OnUnlockButtonPressed() => LTEventUtils.ShowUnlockVenue(m_VenueId);

    protected override void Enabled() => GameEventManager.AddObserver<RestaurantRowVenueUnlockedViaModal>(OnVenueUnlocked);

    protected override void Disabled() => GameEventManager.RemoveObserver<RestaurantRowVenueUnlockedViaModal>(OnVenueUnlocked);

    /// <summary>
    /// With 12/3/4 saved as venue, chapter and level, the slot of venue 12 returns that level if it
    /// can be navigated to and is neither vip nor episode. The slot of venue 15 ignores it and
    /// takes its own highest unlocked story level.
    /// </summary>
    private LevelPath FindLevel()
    {
        var saves = LocalSaveManager.Instance;
        var last = new LevelPath(saves.SelectedVenue, saves.SelectedChapter, saves.SelectedLevel);
        if (last.venueId == m_VenueId
            && DeepLinkHelper.CanNavigateToFiniteLevel(last.venueId, last.chapterId, last.levelId)
            && StaticConfigController.Instance.GetLevelById(last) is { type: not (Level.LevelType.vip or Level.LevelType.episode) })
            return last;
        LevelSelectionController.GetHighestUnlockedStoryLevelInVenue(m_VenueId, out var chapterId, out var levelId);
        // Numbers below 1 mean that no unlocked level was found; the first level of the first
        // chapter is used then.
        return chapterId < 1 || levelId < 1 ? new LevelPath(m_VenueId, 1, 1) : new LevelPath(m_VenueId, chapterId, levelId);
    }

    private void FollowBundles()
    {
        m_VenueRequirements = m_BundlesByVenueId.GetRequirementSet(m_VenueId);
        // Without a requirement set or a view, nothing is scheduled and the view keeps what it
        // had.
        if (m_VenueRequirements != null && m_BundleProgressView != null)
            m_BundleProgressView.ReplaceScheduledSet(m_VenueRequirements);
    }

    private void OnVenueUnlocked(GameEvent gameEvent)
    {
        // Each enabled slot receives the event, so the id check keeps the others from rebuilding.
        if (((RestaurantRowVenueUnlockedViaModal)gameEvent).VenueId == m_VenueId)
            Populate(m_VenueId);
    }
}
