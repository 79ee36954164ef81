using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Row for a restaurant.</summary>
public sealed class TownHallVenueSlot : Component
{
    [Authored] internal Image m_VenueIcons;
    [Authored] internal VenueIconsConfig m_VenueIconsConfig;
    [Authored] internal Label[] m_VenueNames = [];
    [Authored] internal Label[] m_ProgressLabels = [];
    [Authored] internal SceneObject[] m_Backgrounds = [];
    [Authored] internal SceneObject[] m_BackgroundsSelected = [];
    [Authored] internal SceneObject m_Star;

    /// <summary>Shown for a bought restaurant, which has goals of its own and gives no stars.</summary>
    [Authored] internal SceneObject m_GoalMark;

    [Authored] internal SceneObject m_LockedContainer;
    [Authored] internal SceneObject m_InProgressContainer;
    [Authored] internal SceneObject m_CompleteContainer;

    public Venue? Venue { get; private set; }

    public void Populate(Venue venue)
    {
        Venue = venue;
        var stars = PlayerDataController.Instance.GetStarEarnedCount(venue.id);
        var total = StaticConfigController.Instance.GetStarsForVenue(venue.id);
        if (m_VenueIconsConfig.HasVenueIcon(venue.id))
            m_VenueIcons.Sprite = m_VenueIconsConfig.GetVenueIcon(venue.id);
        foreach (var name in m_VenueNames)
            name.Localize(venue.locIdName);
        var isOpen = LevelSelectionController.IsVenueUnlocked(venue.id);
        // Before the player has bought a restaurant, its goals and their mark are unknown.
        var hasProgress = isOpen || !venue.isRestaurantRow;
        foreach (var progress in m_ProgressLabels)
            progress.Text = hasProgress ? StringUtils.FormatNumbers($"{stars}/{total}") : "";
        SceneNodeView.SetActive(m_Star, !venue.isRestaurantRow);
        SceneNodeView.SetActive(m_GoalMark, hasProgress && venue.isRestaurantRow);
        var isComplete = isOpen && stars >= total;
        SceneNodeView.SetActive(m_LockedContainer, !isOpen);
        SceneNodeView.SetActive(m_InProgressContainer, isOpen && !isComplete);
        SceneNodeView.SetActive(m_CompleteContainer, isComplete);
    }

    public void Select() => Show(isSelected: true);

    public void Deselect() => Show(isSelected: false);

    public void SelectButtonTapped()
    {
        var page = SceneObject.FindAbove<TownHallVenueTab>();
        if (page != null)
            page.SelectSlot(this);
    }

    private void Show(bool isSelected)
    {
        SceneNodeView.SetActive(m_Backgrounds, !isSelected);
        SceneNodeView.SetActive(m_BackgroundsSelected, isSelected);
    }
}
