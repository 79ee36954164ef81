using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the panel with the right number of buttons for the level's boosts.</summary>
public sealed class MicroboostPanelActivator : Component
{
    /// <summary>Panels for one button, two buttons and so on.</summary>
    [Authored] internal SceneObject[] m_MicroboostContainerSizes = [];

    protected override void Enabled()
    {
        var (chapter, level) =
            (LevelSelectionController.Instance.SelectedChapter, LevelSelectionController.Instance.SelectedLevel);
        var count = SceneObject.FindAllBelow<StationLocationIdentifierView>(withInactive: true)
            .Select(place => StationUtils.GetStationByPrefix(place.m_Component, chapter, level))
            .Count(station => station is not null
                && StationUtils.GetCurrentStationLevelInChapterAndLevel(station, chapter!, level) is { level: > 0 });
        foreach (var (i, container) in m_MicroboostContainerSizes.Index())
            SceneNodeView.SetActive(container, count == i + 1);
    }
}
