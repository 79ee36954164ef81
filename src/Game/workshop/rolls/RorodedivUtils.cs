namespace Marrowick.Game;

/// <summary>Which station of a venue makes what.</summary>
public static class RorodedivUtils
{
    /// <summary>By the id of the station, in the order in which the chapters have them.</summary>
    public static OrderedDictionary<int, int[]> StationToSupplyOutputs => GameState.Of<Mappings>().Outputs;

    /// <summary>By the id of the supply, or of a component of one.</summary>
    public static Dictionary<int, int> SupplyToStation => GameState.Of<Mappings>().Stations;

    public static void BuildSupplyAndStationMappings(int venueId)
    {
        StationToSupplyOutputs.Clear();
        SupplyToStation.Clear();
        if (StaticConfigController.Instance.GetVenueById(venueId) is not { } venue)
            return;
        foreach (var chapter in venue.chapters.Values)
            GenerateMappingsForChapter(venueId, chapter);
    }

    public static void GenerateMappingsForChapter(int venueId, Chapter chapter)
    {
        var components = new List<int>();
        foreach (var station in chapter.stationIds)
        {
            var outputs = new List<int>();
            foreach (var supply in OutputsOf(station, venueId))
            {
                FillSupplyCompositionList(supply, components);
                if (components is not [var only])
                    continue;
                SupplyToStation.TryAdd(only, station);
                outputs.Add(supply.id);
            }
            StationToSupplyOutputs.TryAdd(station, [.. outputs]);
        }

        // What is only made together with something else.
        foreach (var station in chapter.stationIds)
        {
            var added = new List<int>();
            foreach (var supply in OutputsOf(station, venueId))
            {
                FillSupplyCompositionList(supply, components);
                if (components.Count > 1)
                    added.AddRange(components.Where(component => SupplyToStation.TryAdd(component, station)));
            }
            if (added.Count > 0)
                StationToSupplyOutputs[station] = [.. StationToSupplyOutputs[station], .. added];
        }
    }

    /// <summary>What a supply consists of: itself, when nothing else is said.</summary>
    public static void FillSupplyCompositionList(Supply? supply, List<int> listOut)
    {
        listOut.Clear();
        if (supply is null)
            return;
        if (supply.composition.Length > 0)
            listOut.AddRange(supply.composition);
        else
            listOut.Add(supply.id);
    }

    /// <summary>Names an upgrade after the id of a text.</summary>
    public static string GetStrippedLocID(int venueId, string locId)
    {
        var stripped = locId.Replace("LOC_ID_", "").Replace("_LVL_1", "").Replace("_NAME", "");
        return stripped.Contains("V1", StringComparison.Ordinal) ? stripped : $"V{venueId}_{stripped}";
    }

    private static IEnumerable<Supply> OutputsOf(int stationId, int venueId) =>
        StationUtils.GetSupplyIdsForStationIdOutput(stationId, false)
            .Where(static id => id != 0)
            .Select(StaticConfigController.Instance.GetSupplyById)
            .OfType<Supply>()
            .Where(supply => supply.venueId == venueId);

    private sealed class Mappings
    {
        public readonly OrderedDictionary<int, int[]> Outputs = [];
        public readonly Dictionary<int, int> Stations = [];
    }
}
