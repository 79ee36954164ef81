/*
 * Selects the customer stations that have a view and whose object name or station name occurs in
 * the layout of the selected level.
 */
namespace Marrowick.Game;

/// <summary>Finds tables and rooms of the current level.</summary>
internal static class TutorialStations
{
    public static IEnumerable<GameEntity> Find(GameContext game)
    {
        var level = LevelSelectionController.Instance.SelectedLevel;
        var layout = level is null ? null : StaticConfigController.Instance.GetLayoutById(level.venueLayoutId);
        // The conditions are evaluated while the caller iterates. Without a selected level or a
        // layout the result is empty.
        return game.GetGroup(GameMatcher.CustomerStation).GetEntities().Where(station =>
            layout is not null && station.hasView && station.view.gameObject != null
            && (layout.elements.ContainsKey(station.view.gameObject.Name)
                || layout.elements.ContainsKey(station.customerStation.customerStationName)));
    }
}
