using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the name of a venue, and opens its chapters when pressed.</summary>
public sealed class VenueConfigComponentView : AConfigComponentView<VenueConfigComponent>
{
    /// <summary>Assets that must be loaded before the venue can be entered.</summary>
    [Authored] internal AssetRequirementSet? m_RequiredBundles;

    protected override bool IsAvailable =>
        GetVenue() is not null && (m_RequiredBundles == null || m_RequiredBundles.IsLoaded());

    public Venue? GetVenue() =>
        Controller.IsConfigLoaded ? Controller.GetVenueById(m_Component.configId) : null;

    protected override void View()
    {
        base.View();
        if (IsAvailable)
            m_NameText.Localize(GetVenue()!.locIdName);
    }

    protected override void OnClicked()
    {
        if (!IsAvailable)
            return;
        LevelSelectionController.Instance.SelectVenueById(m_Component.configId);
        SceneManager.Instance.ForcePushScene(ScenePaths.kChapterMenu);
    }
}
