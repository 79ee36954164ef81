using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the panel with the right number of buttons for the level's boosts, until the level ends.</summary>
public sealed class MicroboostPanelActivator : Component
{
    /// <summary>The rest of the HUD disappears in the same time.</summary>
    private const float SecondsToLeave = 0.2f;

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
        PerformEndLevelSystem.OnLevelEnd += OnLevelEnd;
    }

    protected override void Disabled() => PerformEndLevelSystem.OnLevelEnd -= OnLevelEnd;

    private void OnLevelEnd()
    {
        foreach (var part in SceneObject.Children.Except(m_MicroboostContainerSizes)
            .Concat(m_MicroboostContainerSizes.SelectMany(static wells => wells.Children)))
            part.Transform.TweenScale(0, SecondsToLeave);
    }
}
