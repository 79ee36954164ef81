/*
 * Chooses which of three objects represents a venue and announces once that the player can afford
 * it. UpdateState runs at start and then about every five seconds from Frame. An open venue or too
 * little story progress settles the state at once; otherwise the first pass requests the store
 * package, and ShowClosed runs on the answer and on later passes. ShowClosed also sets m_IsNews,
 * which Frame holds until CanAnnounce lets Announce run.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows a restaurant as open, closed or for sale.</summary>
public sealed class VenueOpenClosedSelector : Component
{
    [Authored] internal int venueId;
    [Authored] internal SceneObject? openState;
    [Authored] internal SceneObject? closedPurchasable;
    [Authored] internal SceneObject? closedNotPurchasable;

    /// <summary>Tells that the restaurant is for sale, and for how much.</summary>
    [Authored] internal WorldLabel? m_Price;

    /// <summary>Covers the regular plate once the player can pay the price.</summary>
    [Authored] internal SceneObject? m_AffordablePlate;

    /// <summary>
    /// Null until a package arrives, and also when there is none; the price then counts as not
    /// affordable.
    /// </summary>
    private IReadOnlyList<ItemQuantity>? m_Cost;
    private bool m_IsNews;
    private double m_NextUpdateTime;
    private bool m_IsGameRestarting;
    /// <summary>
    /// Set when the request is sent, not when it is answered, so each instance asks only once.
    /// Until the answer comes, ShowClosed shows the venue as not purchasable.
    /// </summary>
    private bool m_HasCheckedForStorePackage;
    private bool m_HasStorePackage;

    /// <summary>Whether the player can pay for a restaurant, and is about to learn it.</summary>
    public static bool IsNewsDue => DashboardManager.Instance.CachedGetResponse is { } offers
        && Array.Exists(
            offers.RestaurantRowVenueStorePackages,
            static package => !EpisodeLevelUtils.IsEpisodeVenueOpenOnMap(package.restaurantRowVenueId)
                && IsNews(package.restaurantRowVenueId, package.cost));

    public enum VenueState
    {
        Open,
        ClosedPurchasable,
        ClosedNotPurchasable,
    }

    public void UpdateState()
    {
        // The order matters: an open venue needs no further test, and the package is looked up
        // only after enough story progress. A highest level equal to the required minimum still
        // counts as too little.
        if (EpisodeLevelUtils.IsEpisodeVenueOpenOnMap(venueId))
            EnableChildren(VenueState.Open);
        else if (VenueProgressUtils.GetHighestStoryLevelUnlocked(1, 1, 1).Path
            <= EpisodeLevelUtils.GetMinVCLForEpisodeVenue(venueId))
            EnableChildren(VenueState.ClosedNotPurchasable);
        else if (m_HasCheckedForStorePackage)
            ShowClosed();
        else if (!m_IsGameRestarting)
            LookForStorePackage();
    }

    public void EnableChildren(VenueState venueState)
    {
        SceneNodeView.SetActive(openState, venueState == VenueState.Open);
        SceneNodeView.SetActive(closedPurchasable, venueState == VenueState.ClosedPurchasable);
        SceneNodeView.SetActive(closedNotPurchasable, venueState == VenueState.ClosedNotPurchasable);
    }

    /// <summary>
    /// Keeps a first package request from being sent during the restart. A request that is already
    /// under way still updates the objects when it is answered.
    /// </summary>
    public void OnGameRestart(GameEvent gameEvent) => m_IsGameRestarting = true;

    protected override void Enabled() => GameEventManager.AddObserver<OnGameRestart>(OnGameRestart);

    protected override void Started() => UpdateState();

    protected override void Frame()
    {
        // Tested every frame rather than with the slower update below, so the message appears as
        // soon as the map is free.
        if (m_IsNews && CanAnnounce())
            Announce();
        if (Runtime.Clock.RealTime <= m_NextUpdateTime)
            return;
        // The random interval spreads the updates of several venues over different frames.
        m_NextUpdateTime = Runtime.Clock.RealTime + Runtime.Random.Range(4.5f, 5.5f);
        UpdateState();
    }

    protected override void Disabled() => GameEventManager.RemoveObserver<OnGameRestart>(OnGameRestart);

    /// <summary>
    /// The key is stored in the preferences, so changing its format would make venues that were
    /// already announced count as news again.
    /// </summary>
    private static string AnnouncedKeyOf(int venueId) => $"venue_{venueId}_affordable";

    private static bool IsNews(int venueId, IReadOnlyList<ItemQuantity>? cost) => cost is not null
        && PlayerDataUtils.CanAffordCost(cost) && Runtime.Preferences.GetInteger(AnnouncedKeyOf(venueId)) == 0;

    /// <summary>
    /// A refusal only postpones the message, because m_IsNews stays set until Announce or a later
    /// ShowClosed changes it.
    /// </summary>
    private static bool CanAnnounce() =>
        MapContentQueueDefaultChecks.IsMapAlone() && SceneTransitionUI.IsComplete
        && !MapContentQueue.IsPlayerReaching
        && !SceneManager.Instance.StoryInProgress && !LevelOutroController.Instance.WillPlayOn
        && TutorialManager.Instance is { InTutorialMode: false, InPendingTutorialMode: false }
        && !ProgressToasterController.Instance.IsShowingToaster;

    private void ShowClosed()
    {
        EnableChildren(m_HasStorePackage ? VenueState.ClosedPurchasable : VenueState.ClosedNotPurchasable);
        // Without this plate the news flag is never set, so the component does not announce the
        // venue.
        if (m_AffordablePlate == null)
            return;
        m_AffordablePlate.IsActive = m_Cost is not null && PlayerDataUtils.CanAffordCost(m_Cost);
        m_IsNews = IsNews(venueId, m_Cost);
    }

    /// <summary>Tells once that the player can pay the price, and shows the restaurant.</summary>
    private void Announce()
    {
        // The flag and the preference are written before the venue is looked up, so an unknown
        // venue is not tried again on each frame.
        m_IsNews = false;
        Runtime.Preferences.SetInteger(AnnouncedKeyOf(venueId), 1);
        if (StaticConfigController.Instance.GetVenueById(venueId) is not { } venue)
            return;
        var texts = StringManager.Instance;
        NotificationManager.Instance.ShowMessageInToaster(
            texts.GetString("Map:VenueAffordable", [texts.GetString(venue.locIdName)]), deeplink: "");
        if (!MapCameraUtils.IsOnCamera(MapStreamingUtils.CalculateStreamingBounds(SceneObject)))
            MapCameraManager.Instance.CameraPanZoomToPotentiallyUnloadedVenue(venueId);
    }

    private void LookForStorePackage()
    {
        m_HasCheckedForStorePackage = true;
        DashboardManager.Instance.GetStorePackageForVenue(venueId, package =>
        {
            // The answer may arrive after the component was destroyed, when its objects must not
            // be touched any more.
            if (this == null)
                return;
            m_HasStorePackage = package is not null;
            m_Cost = package?.cost;
            // The label shows only the first entry of the cost and stays unchanged if the list is
            // empty, whereas affordability is judged by the whole list.
            if (m_Price != null && package?.cost is [var price, ..])
                m_Price.Text = StringManager.Instance.GetString("Map:VenueForSale", [StringUtils.FormatNumber(price.quantity)]);
            ShowClosed();
        });
    }
}
