using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows a restaurant as open, closed or for sale.</summary>
public sealed class VenueOpenClosedSelector : Component
{
    [Authored] internal int venueId;
    [Authored] internal SceneObject? openState;
    [Authored] internal SceneObject closedPurchasable;
    [Authored] internal SceneObject? closedNotPurchasable;

    /// <summary>Tells that the restaurant is for sale, and for how much.</summary>
    [Authored] internal WorldLabel? m_Price;

    private double m_NextUpdateTime;
    private bool m_IsGameRestarting;
    private bool m_HasCheckedForStorePackage;
    private bool m_HasStorePackage;

    public enum VenueState
    {
        Open,
        ClosedPurchasable,
        ClosedNotPurchasable,
    }

    public void UpdateState()
    {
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

    public void OnGameRestart(GameEvent gameEvent) => m_IsGameRestarting = true;

    protected override void Enabled() => GameEventManager.AddObserver<OnGameRestart>(OnGameRestart);

    protected override void Started() => UpdateState();

    protected override void Frame()
    {
        if (Runtime.Clock.RealTime <= m_NextUpdateTime)
            return;
        m_NextUpdateTime = Runtime.Clock.RealTime + Runtime.Random.Range(4.5f, 5.5f);
        UpdateState();
    }

    protected override void Disabled() => GameEventManager.RemoveObserver<OnGameRestart>(OnGameRestart);

    private void ShowClosed() =>
        EnableChildren(m_HasStorePackage ? VenueState.ClosedPurchasable : VenueState.ClosedNotPurchasable);

    private void LookForStorePackage()
    {
        m_HasCheckedForStorePackage = true;
        DashboardManager.Instance.GetStorePackageForVenue(venueId, package =>
        {
            if (this == null)
                return;
            m_HasStorePackage = package is not null;
            if (m_Price != null && package?.cost is [var price, ..])
                m_Price.Text = StringManager.Instance.GetString("Map:VenueForSale", [StringUtils.FormatNumber(price.quantity)]);
            ShowClosed();
        });
    }
}
