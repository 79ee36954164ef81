/*
 * Builds a .csv text from the stations, characters and supplies that the chapters of a venue refer
 * to. GenerateCSV collects the ids of each kind, looks them up in the static config and lets Add
 * write the lines. A referenced id must exist there, since the results are used without a null
 * check.
 */
using System.Globalization;
using System.Text;

namespace Marrowick.Game;

/// <summary>Lists all upgrades of a venue, with a line per level.</summary>
public static class UpgradeMapCSVGenerator
{
    /// <exception cref="ArgumentException">The venue does not exist.</exception>
    public static string GenerateCSV(int venueId)
    {
        var config = StaticConfigController.Instance;
        var venue = config.GetVenueById(venueId)
            ?? throw new ArgumentException($"There is no venue {venueId}.", nameof(venueId));
        var csv = new StringBuilder("UPGRADE_NAME,PLAIN_NAME,DB,DB_ID");
        foreach (var station in AllOf(static chapter => chapter.stationIds).Select(id => config.GetStationById(id)!))
            Add(station.locIdName, "", "station", station.id, station.levels.Keys.Where(static level => level >= 1));
        foreach (var guest in AllOf(static chapter => chapter.characterIds).Select(id => config.GetCharacterById(id)!))
            Add(guest.locIdName, "_LOYALTY", "character", guest.id, guest.levels.Select(static level => level.level));
        foreach (var supply in AllOf(static chapter => chapter.supplyIds).Select(id => config.GetSupplyById(id)!))
            Add(supply.locIdName, "", "supply", supply.id, supply.levels.Keys.Where(static level => level >= 1));
        return csv.ToString();

        // Chapters can share ids; Distinct keeps each one from being listed again.
        IEnumerable<int> AllOf(Func<Chapter, int[]> ids) => venue.chapters.Values.SelectMany(ids).Distinct();

        void Add(string locId, string kind, string table, int id, IEnumerable<int> levels)
        {
            // Station 12 of venue 3 with the text id LOC_ID_OVEN_NAME gives
            // V3_OVEN_2,V3_OVEN,station,12 for level 2. Each line begins with its line break, so
            // the text ends without one.
            var name = RorodedivUtils.GetStrippedLocID(venueId, locId) + kind;
            foreach (var level in levels)
                csv.Append(CultureInfo.InvariantCulture, $"\n{name}_{level},{name},{table},{id}");
        }
    }
}
