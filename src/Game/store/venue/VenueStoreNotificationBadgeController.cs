using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Badge on the store button with the number of rewards ready to collect.</summary>
public sealed class VenueStoreNotificationBadgeController : Component
{
    [Authored] internal SceneObject m_StoreBadge;
    [Authored] internal Label m_BadgeNumber;

    private (int VenueId, int ChapterId) m_Place;

    private static VenueStoreManager Store => VenueStoreManager.Instance;

    private static (int, int) SelectedPlace
    {
        get
        {
            var selection = LevelSelectionController.Instance;
            return (selection.GetSelectedVenueId(), selection.GetSelectedChapterId());
        }
    }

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

    private void Show(int count)
    {
        SceneNodeView.SetActive(m_StoreBadge, count > 0);
        m_BadgeNumber.Text = StringUtils.FormatNumber(count);
    }

    /// <summary>Last count, with its venue and chapter.</summary>
    private sealed class Cache
    {
        public (int VenueId, int ChapterId) Place = (-1, -1);
    }
}
