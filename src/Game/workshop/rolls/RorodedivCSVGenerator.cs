/*
 * Builds CSV text from the averages of rolled levels, with a header and then one row per level.
 * GenerateCSV hands out column numbers while it writes the header and notes in five tables which
 * id owns which number. AddCSVRow walks the same numbers and looks up each id's average, so tables
 * and header must be filled in the same order. Stations and supplies come from
 * RorodedivUtils.StationToSupplyOutputs, which has to be built for the venue beforehand.
 */
using System.Globalization;
using System.Text;

namespace Marrowick.Game;

/// <summary>Writes statistics of generated levels as CSV, with a row per level and a column per value.</summary>
public static class RorodedivCSVGenerator
{
    /// <param name="partyModels">By id.</param>
    public static string GenerateCSV(
        int venueId, IReadOnlyDictionary<int, Party> partyModels,
        IReadOnlyDictionary<ChapterPath, OrderedDictionary<int, LevelRollResult>> results)
    {
        var config = StaticConfigController.Instance;
        var csv = new StringBuilder("LEVEL_ID,");
        // Column 0 holds the level names, so numbering starts at 1 and ends one past the last
        // column. Two stations, three supplies and one party take 2 + 3 + 3 + 1 + 1 = 10 columns,
        // which leaves 11 here, the count AddCSVRow expects.
        var column = 1;
        Dictionary<int, int> stations = [], allCustomers = [], perParty = [], appearances = [], chains = [];
        foreach (var station in RorodedivUtils.StationToSupplyOutputs.Keys)
            Add(stations, station, NameOf(config.GetStationById(station)!.locIdName));
        // Taken once as an array, so both supply groups list the same supplies in the same order.
        var supplies = RorodedivUtils.StationToSupplyOutputs.Values.SelectMany(static outputs => outputs).ToArray();
        foreach (var supply in supplies)
            Add(allCustomers, supply, $"{NameOf(config.GetSupplyById(supply)!.locIdName)} (ALL CUSTOMERS)");
        foreach (var supply in supplies)
            Add(perParty, supply, $"{NameOf(config.GetSupplyById(supply)!.locIdName)} (PER PARTY)");
        foreach (var (id, party) in partyModels)
            Add(appearances, id, CreateColumnPartyName(party));
        foreach (var (id, party) in partyModels)
            Add(chains, id, CreateColumnPartyName(party));
        if (partyModels.Count > 0)
            csv.Length--;

        foreach (var (chapter, levels) in results)
        {
            foreach (var (level, result) in levels)
                AddCSVRow(
                    csv, column, venueId, chapter.chapterId, level, result, stations, allCustomers, perParty,
                    appearances, chains);
        }
        return csv.ToString();

        void Add(Dictionary<int, int> columns, int id, string header)
        {
            // Keyed by column and not by id, so a supply made by two stations gets two columns
            // instead of a duplicate key error.
            columns.Add(column++, id);
            csv.Append(header).Append(',');
        }
    }

    /// <param name="columnCount">
    /// Includes the column with level names. The other columns are numbered from 1 in these tables.
    /// </param>
    public static void AddCSVRow(
        StringBuilder csv, int columnCount, int venueId, int chapterId, int levelId, LevelRollResult result,
        Dictionary<int, int> stationColumns, Dictionary<int, int> allCustomersColumns,
        Dictionary<int, int> perPartyColumns, Dictionary<int, int> partyAppearanceColumns,
        Dictionary<int, int> orderChainColumns)
    {
        csv.Append('\n').Append(CultureInfo.InvariantCulture, $"V{venueId}-C{chapterId}-L{levelId}").Append(',');
        (Dictionary<int, int> Left, Dictionary<int, AverageResult> Values)[] sections =
        [
            (new(stationColumns), result.requestedStationAverages),
            (new(allCustomersColumns), result.requestedSupplyForEachCharacterAverages),
            (new(perPartyColumns), result.requestedSupplyForEachPartyAverages),
            (new(partyAppearanceColumns), result.partyAppearanceAverages),
            (new(orderChainColumns), result.orderChainAverages),
        ];
        for (var column = 1; column < columnCount; column++)
        {
            // Columns are consumed in ascending order from copies of the tables, since the passed
            // tables serve later rows too. With stations in columns 1 and 2, the first section is
            // empty after column 2, and column 3 is sought in the next one. When all sections are
            // empty, Find returns a default tuple whose Left is null.
            var (left, values) = Array.Find(sections, static section => section.Left.Count > 0);
            // An id without a value in this level leaves its field blank, and the comma below is
            // still written so that later values stay under their headers. The invariant culture
            // keeps a decimal comma from splitting a number into two fields.
            if (left is not null && left.Remove(column, out var id) && values.TryGetValue(id, out var value))
                csv.Append(value.average.ToString("G7", CultureInfo.InvariantCulture));
            csv.Append(',');
        }
    }

    /// <summary>
    /// A party of two gives both translated names joined as "A &amp; B", in member order.
    /// </summary>
    public static string CreateColumnPartyName(Party party) => string.Join(
        " & ",
        party.members.Select(static member =>
            NameOf(StaticConfigController.Instance.GetCharacterById(member.characterId)!.locIdName)));

    private static string NameOf(string locId) => StringManager.Instance.GetString(locId);
}
