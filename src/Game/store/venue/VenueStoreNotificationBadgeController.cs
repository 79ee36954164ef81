using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Badge on the store button with the number of upgrades that the player can buy now. Without any, a gift shows that
/// rewards are waiting.
/// </summary>
public sealed class VenueStoreNotificationBadgeController : Component
{
    [Authored] internal SceneObject m_StoreBadge;
    [Authored] internal Label m_BadgeNumber;
    [Authored] internal Image m_Gift;

    private (int VenueId, int ChapterId) m_Place;

    /// <summary>Coins at the last count, since each purchase changes them.</summary>
    private int m_Coins;

    /// <summary>Number of rewards that the player can collect in the store.</summary>
    internal int Rewards { get; private set; }

    private static VenueStoreManager Store => VenueStoreManager.Instance;

    private static (int, int) SelectedPlace
    {
        get
        {
            var selection = LevelSelectionController.Instance;
            return (selection.GetSelectedVenueId(), selection.GetSelectedChapterId());
        }
    }

    private static int Coins => SessionManager.Instance.IsLoggedIn
        ? PlayerDataController.Instance.GetCurrencyBalance((int)StaticConfig.CurrencyType.kCoins)
        : 0;

    /// <summary>The van has a store of its own, with another currency.</summary>
    private static int UpgradesToBuy =>
        !CookingUtils.IsInCookingLevel()
        && LevelSelectionController.Instance is { SelectedVenue: { } venue, SelectedChapter: { } chapter }
            ? VenueStoreOrder.CountUpgradesToBuy(venue, chapter)
            : 0;

    protected override void Enabled()
    {
        GameEventManager.AddObserver<OnVenueStoreObjectRetrieved>(OnRetrieved);
        Store.OnVenueStoreResponseUpdated += OnUpdated;
        ShowSelected();
    }

    /// <summary>The levels of some events are in different restaurants.</summary>
    protected override void Frame()
    {
        if (m_Place != SelectedPlace && LevelSelectionController.Instance.SelectedChapter is not null)
            ShowSelected();
        else if (m_Coins != Coins)
            Show(Rewards);
    }

    protected override void Disabled()
    {
        GameEventManager.RemoveObserver<OnVenueStoreObjectRetrieved>(OnRetrieved);
        Store.OnVenueStoreResponseUpdated -= OnUpdated;
    }

    private void ShowSelected()
    {
        m_Place = SelectedPlace;
        if (Store.VenueStoreResponse is not null && GameState.Of<Cache>().Place == SelectedPlace)
        {
            Show(Store.NumMilestoneRewardToCollect);
            return;
        }
        Show(0);
        // Requires a session.
        if (SessionManager.Instance.IsLoggedIn)
            Store.GetVenueStoreObject(
                VenueStoreUtils.FromScene.kLevelIntro, newStarEarned: false, canFailSilently: true);
    }

    private void OnUpdated() => Show(Store.NumMilestoneRewardToCollect);

    private void OnRetrieved(GameEvent e)
    {
        GameState.Of<Cache>().Place = SelectedPlace;
        Show(Store.NumMilestoneRewardToCollect);
    }

    private void Show(int rewards)
    {
        (Rewards, m_Coins) = (rewards, Coins);
        var count = UpgradesToBuy;
        SceneNodeView.SetActive(m_StoreBadge, count > 0);
        m_BadgeNumber.Text = StringUtils.FormatNumber(count);
        SceneNodeView.SetActive(m_Gift, count == 0 && rewards > 0);
    }

    /// <summary>Last count, with its venue and chapter.</summary>
    private sealed class Cache
    {
        public (int VenueId, int ChapterId) Place = (-1, -1);
    }
}
