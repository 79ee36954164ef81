/*
 * Works out which station provides each supply component of a venue, and offers helpers for
 * compositions and upgrade names. BuildSupplyAndStationMappings empties both tables and refills
 * them chapter by chapter; they belong to one venue at a time. The first station to claim a
 * component keeps it, in later chapters too.
 */
namespace Marrowick.Game;

/// <summary>Maps supplies to the stations that make them.</summary>
public static class RorodedivUtils
{
    /// <summary>Supply ids by station id, in chapter order.</summary>
    public static OrderedDictionary<int, int[]> StationToSupplyOutputs => GameState.Of<Mappings>().Outputs;

    /// <summary>By id of the supply or its component.</summary>
    public static Dictionary<int, int> SupplyToStation => GameState.Of<Mappings>().Stations;

    public static void BuildSupplyAndStationMappings(int venueId)
    {
        // Cleared before the venue is looked up, so an unknown venue leaves empty tables instead
        // of those of the previous one.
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
        // Stations that make a component on its own must claim it first. If A makes a supply of
        // components 1 and 2, and B makes 1 alone, this pass gives 1 to B and the next gives only
        // 2 to A.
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
            // Adds an entry even without outputs, because the second pass reads it by index. A
            // station known from an earlier chapter keeps its list.
            StationToSupplyOutputs.TryAdd(station, [.. outputs]);
        }

        // Adds supplies that are only made as part of another one.
        foreach (var station in chapter.stationIds)
        {
            var added = new List<int>();
            foreach (var supply in OutputsOf(station, venueId))
            {
                FillSupplyCompositionList(supply, components);
                // TryAdd filters as well as stores: components that already have a station, or
                // occur twice, are not added again.
                if (components.Count > 1)
                    added.AddRange(components.Where(component => SupplyToStation.TryAdd(component, station)));
            }
            if (added.Count > 0)
                StationToSupplyOutputs[station] = [.. StationToSupplyOutputs[station], .. added];
        }
    }

    /// <summary>Components of a supply. A supply without components consists of itself.</summary>
    public static void FillSupplyCompositionList(Supply? supply, List<int> listOut)
    {
        // The list is reused between calls, so callers must be done with the former content.
        listOut.Clear();
        if (supply is null)
            return;
        if (supply.composition.Length > 0)
            listOut.AddRange(supply.composition);
        else
            listOut.Add(supply.id);
    }

    /// <summary>Derives the name of an upgrade from its text id.</summary>
    public static string GetStrippedLocID(int venueId, string locId)
    {
        // For venue 3, LOC_ID_OVEN_NAME becomes OVEN and then V3_OVEN.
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
