using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the panel that has as many buttons as boosts can be used in the level.</summary>
public sealed class MicroboostPanelActivator : Component
{
    /// <summary>For one button, for two …</summary>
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
