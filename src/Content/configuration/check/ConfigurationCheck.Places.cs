/*
 * Compares the rows of each venue with the objects of the game's scenes, and reports rows for
 * which a scene has no place. CheckPlaces starts with the levels, which need only the chapter
 * menu, then looks up the venue's own scene for its stations and tables. Nothing is changed;
 * findings go through configuration.Report.
 */
using System.Text.Json.Nodes;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>What needs a place in a scene. Without one it would be left out, and nobody be told.</summary>
internal sealed partial class ConfigurationCheck
{
    private void CheckPlaces()
    {
        foreach (var venue in configuration.RowsOf("venues"))
        {
            CheckLevelPlaces(venue!);
            var name = $"Venue_{venue!["id"]}";
            // Without a scene, stations and tables go unchecked, but the levels have been checked
            // by now.
            if (content.FindScene(name) is not { } scene)
                continue;
            CheckStationPlaces([.. RowsIn(venue, "stations")], scene, name);
            CheckTablePlaces(RowsIn(venue, "layouts"), scene, name);
        }
    }

    /// <summary>A place takes the first station whose template begins as it says.</summary>
    private void CheckStationPlaces(JsonNode[] stations, SceneObject[] scene, string name)
    {
        // Each place yields one station at most, the first in row order. With stations Oven_A and
        // Oven_B and a single place for "Oven", Oven_B is reported.
        var placed = AllIn<StationLocationIdentifierView>(scene)
            .Select(place => place.m_Component.stationAcceptedPrefabName)
            .Select(start => Array.Find(stations, station => StringUtils.StartsWith(TemplateOf(station), start)));
        foreach (var station in stations.Except(placed))
            configuration.Report(station!, $"no place in the scene {name} takes its template {TemplateOf(station!)}");
    }

    private void CheckTablePlaces(IEnumerable<JsonNode> layouts, SceneObject[] scene, string name)
    {
        var places = AllIn<StationLocationIdentifierView>(scene).Select(place => place.SceneObject.Name);
        var tables = layouts.SelectMany(layout => layout["layoutElements"]!.AsArray());
        foreach (var table in tables.Where(table => !places.Contains(table!["name"]!.ToString())))
            configuration.Report(table!, $"the scene {name} has no place {table!["name"]}");
    }

    /// <summary>The first chapter chooses the street for all.</summary>
    private void CheckLevelPlaces(JsonNode venue)
    {
        if (content.FindScene(ScenePaths.kChapterMenu.name!) is not { } menu)
            return;
        // Single throws unless the menu holds exactly one scroller. Sorting lets the search below
        // find the shortest street that fits.
        var streets = AllIn<ChapterMenuScroller>(menu).Single().m_LevelSelectChapterNodePrefabs
            .Select(street => street.m_MaxLevels).Order().ToArray();
        var chapters = venue["chapters"]!.AsArray();
        var first = chapters[0]!["levels"]!.AsArray().Count;
        // With streets of 10, 20 and 30, a first chapter of 12 levels gets 20, so a later chapter
        // of 23 has its last three reported. If none is long enough, the shortest counts.
        var most = streets.FirstOrDefault(length => length >= first, streets[0]);
        foreach (var level in chapters.SelectMany(chapter => chapter!["levels"]!.AsArray().Skip(most)))
            configuration.Report(level!, $"the chapter menu has places for {most} levels only");
    }

    /// <summary>
    /// Rows without a venueId belong to no venue here.
    /// </summary>
    private IEnumerable<JsonNode> RowsIn(JsonNode venue, string table) =>
        configuration.RowsOf(table).OfType<JsonNode>().Where(row => (int?)row["venueId"] == (int)venue["id"]!);

    /// <summary>
    /// Only the first entry of the station's levels decides the template.
    /// </summary>
    private static string TemplateOf(JsonNode station) =>
        station["levels"]!.AsArray().FirstOrDefault()?["prefab"]?["name"]?.ToString() ?? "";

    private static IEnumerable<T> AllIn<T>(SceneObject[] scene) where T : Component =>
        scene.SelectMany(root => root.FindAllBelow<T>(withInactive: true));
}
