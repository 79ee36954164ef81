/*
 * Checks the tables of packages, rewards and loot tables, and reads the server's side of them.
 * Check registers the simple rules at once and leaves those that compare rows of several tables to
 * AtEnd. A package and the reward with its contents are joined by having the same id. FindContents
 * lists what a reward may hold, and CheckCurrencies builds on it.
 */
using System.Text.Json.Nodes;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Packages of the stores, and contents of rewards and loot tables.</summary>
internal sealed class PackageTables() : FeatureContent("packages")
{
    public override void Check(ConfigurationCheck check)
    {
        check.References("packages", "always", "inTurn", "forGuests");
        check.Items("lootTable", "lootTables");
        check.ItemsWithoutTable("levelContinue");
        check.ItemsWithoutTable("upgrade");
        check.EachValue("percentChance", chance =>
        {
            // Zero is refused as well, so an entry that can't be drawn has to be removed instead
            // of being set to 0.
            if ((double)chance is <= 0 or > 1)
                check.Report(chance, "a chance is a fraction, up to 1");
        });
        check.AtEnd(() =>
        {
            foreach (var package in check.RowsOf("packages"))
                CheckPackage(check, package!);
            foreach (var table in check.RowsOf("lootTables"))
                CheckChances(check, table!);
            foreach (var reward in check.RowsOf("rewards"))
                CheckPromises(check, reward!);
            CheckPrices(check);
            CheckCurrencies(check);
        });
    }

    /// <summary>
    /// Runs the parsers over the server's tables and keeps no result. Each tuple joins what the
    /// client's parser reads with the fields that are read separately.
    /// </summary>
    public override void ReadAsServer(DictParser tables)
    {
        var server = tables.GetChildDictParser("server", typeof(Configuration));
        server.GetParsedObjects("lootTables", table => (
            table.GetString("quality"), table.GetOptParsedObject("standIn", RewardItemForClient.Parse),
            RewardForClient.Parse(table)));
        server.GetParsedObjects("storeTiles", GlobalStoreTile.Parse);
        server.GetParsedObjects("packages", package => (StorePackage.Parse(package), ReadTerms(package)));
        var deals = server.GetChildDictParser("dailyDeals", typeof(Configuration));
        deals.GetIntArray("always");
        deals.GetIntArray("inTurn");
        deals.GetIntArray("forGuests");
    }

    /// <summary>
    /// The terms are optional except for the server object itself: a missing number counts as 0, a
    /// missing text as empty. A sale, if there is one, needs a weekday, which is read apart from
    /// Sale.Parse.
    /// </summary>
    private static object ReadTerms(DictParser package)
    {
        var terms = package.GetChildDictParser("server", typeof(Configuration));
        if (terms.HasField("sale"))
        {
            var sale = terms.GetChildDictParser("sale", typeof(Configuration));
            sale.GetString("weekday");
            Sale.Parse(sale);
        }
        return (
            terms.GetOptString("tile", ""),
            terms.GetOptInt("limit", 0),
            terms.GetOptString("period", ""),
            terms.GetOptString("weekday", ""),
            terms.GetOptString("after", ""),
            terms.GetOptBool("isDoor", false));
    }

    private static void CheckPackage(ConfigurationCheck check, JsonNode package)
    {
        var terms = package["server"]!;
        // A package has no reference to its contents; the reward with the same id supplies them.
        if (check.Find("rewards", (int)package["id"]!) is null)
            check.Report(package, "there is no reward with its id");
        if (terms["tile"] is { } tile && check.RowsOf("storeTiles").All(row => $"{row!["name"]}" != $"{tile}"))
            check.Report(tile, $"the shop has no tile {tile}");
        if (terms["period"] is { } period && $"{period}" is not ("day" or "week"))
            check.Report(period, "a period is a day or a week");
        // A weekday may stand in the terms, in the sale, in both or in neither; OfType drops the
        // missing ones.
        foreach (var weekday in new[] { terms["weekday"], terms["sale"]?["weekday"] }.OfType<JsonNode>())
        {
            // The names are case-sensitive: Monday passes, monday is reported.
            if (!Enum.TryParse<DayOfWeek>($"{weekday}", out _))
                check.Report(weekday, $"there is no {weekday}");
        }
    }

    /// <summary>Players who are promised a quantity should get exactly that, so no draw may add to it.</summary>
    private static void CheckPromises(ConfigurationCheck check, JsonNode reward)
    {
        var lines = reward["contents"]!.AsArray();
        var promised = lines.Select(Describe).ToHashSet();
        foreach (var draw in lines.Where(static line => (string)line!["type"]! == "lootTable"))
        {
            // If a reward promises currency 1 and also draws from a table that lists currency 1,
            // the draw is reported. One report for each draw is enough, so the first match ends
            // the search.
            if (check.Find("lootTables", (int)draw!["refId"]!) is { } table
                && table["contents"]!.AsArray().FirstOrDefault(line => promised.Contains(Describe(line))) is { } added)
                check.Report(draw, $"it may add to the promised {Describe(added)}");
        }

        // The quantity is left out on purpose of the comparison, so 10 and 50 of the same item
        // count as equal.
        static string Describe(JsonNode? line) => $"{line!["type"]} {line["refId"]}";
    }

    /// <summary>A deal of the day, or a larger package, costs no more per piece than others with the same item.</summary>
    private static void CheckPrices(ConfigurationCheck check)
    {
        // Only packages with one cost and one fixed content have a price per piece; bundles, draws
        // and packages without a reward drop out. Kind includes the currency, so prices in
        // different currencies are never compared. The regular cost counts, not that of a sale.
        var goods = (
            from package in check.RowsOf("packages")
            where package["cost"] is JsonArray { Count: 1 }
            let contents = check.Find("rewards", (int)package["id"]!)?["contents"] as JsonArray
            where contents is { Count: 1 } && (string)contents[0]!["type"]! != "lootTable"
            let cost = package["cost"]![0]!
            let item = contents[0]!
            let quantity = (double)item["quantity"]!
            select (
                Package: package,
                Kind: $"{item["type"]} {item["refId"]} for {cost["type"]} {cost["refId"]}",
                Quantity: quantity,
                PerPiece: (double)cost["quantity"]! / quantity,
                IsDeal: $"{package["server"]!["tile"]}" == "dailyDeals")).ToArray();
        foreach (var offer in goods)
        {
            // If 100 pieces cost 10 and 500 cost 60, the larger package is reported, as 0.12 is
            // more than 0.1. A smaller package may cost more per piece, and equal prices pass. A
            // deal is measured against other packages of any size, but is never the measure
            // itself.
            if (goods.Any(other => !other.IsDeal && other.Kind == offer.Kind && other.PerPiece < offer.PerPiece
                && (offer.IsDeal || other.Quantity < offer.Quantity)))
                check.Report(offer.Package, "it costs more per piece than another package");
        }
    }

    /// <summary>
    /// No package returns the currency that it costs, not even by chance. An upgrade costs what it does in its restaurant, or
    /// less.
    /// </summary>
    private static void CheckCurrencies(ConfigurationCheck check)
    {
        foreach (var package in check.RowsOf("packages"))
        {
            // The cost during a sale counts too, since a sale may ask for another currency.
            var paid = package!["cost"]!.AsArray().Concat(package["server"]!["sale"]?["cost"]?.AsArray() ?? []).ToArray();
            foreach (var line in FindContents(check, (int)package["id"]!))
            {
                if (paid.Any(cost => IsSame(cost!, line)))
                    check.Report(package, "it contains the currency that it costs");
                // For an upgrade that costs 300 coins in the restaurant, a package for 300 coins
                // passes, while 301 coins or any other currency is reported. Without a price to
                // compare with, nothing is reported.
                if ((string)line["type"]! == "upgrade" && FindPrice(check, line) is { } price
                    && paid.Any(cost => !IsSame(cost!, price) || (int)cost!["quantity"]! > (int)price["quantity"]!))
                    check.Report(package, $"its upgrade costs {price["quantity"]} coins in the restaurant");
            }
        }

        // Only currencies can match; a cost of another type is never the same, even with equal
        // type and id on both sides.
        static bool IsSame(JsonNode one, JsonNode other) =>
            $"{one["type"]}" == "currency" && $"{one["type"]} {one["refId"]}" == $"{other["type"]} {other["refId"]}";

        static JsonNode? FindPrice(ConfigurationCheck check, JsonNode upgrade)
        {
            // The field holds JSON inside a string, so it has to be parsed once more. Its category
            // picks the table, and anything but a station is sought among the supplies.
            var data = JsonNode.Parse((string)upgrade["data"]!)!;
            var table = (string)data["category"]! == "station" ? "stations" : "supplies";
            var levels = check.Find(table, (int)upgrade["refId"]!)?["levels"]!.AsArray();
            return ConfigurationCheck.Entry(levels, (int)data["level"]!)?["cost"]?[0];
        }
    }

    /// <summary>Returns everything that a reward may contain.</summary>
    internal static IEnumerable<JsonNode> FindContents(ConfigurationCheck check, int rewardId)
    {
        // A missing reward yields nothing. Each line comes before its own contents; inner rewards
        // are followed to any depth, loot tables one level deep. Rewards must not contain each
        // other in a circle, or the recursion wouldn't end.
        foreach (var line in check.Find("rewards", rewardId)?["contents"]?.AsArray() ?? [])
        {
            yield return line!;
            var inner = (string)line!["type"]! switch
            {
                "lootTable" => check.Find("lootTables", (int)line["refId"]!)?["contents"]!.AsArray().OfType<JsonNode>(),
                "reward" => FindContents(check, (int)line["refId"]!),
                _ => null,
            };
            foreach (var each in inner ?? [])
                yield return each;
        }
    }

    /// <summary>Checks the odds. Entries that are not unlocked yet pass their share on to the others.</summary>
    private static void CheckChances(ConfigurationCheck check, JsonNode table)
    {
        // The margin absorbs rounding: three chances of 0.33334 add up to 1.00002 and pass. A sum
        // below 1 is allowed.
        if (table["contents"]!.AsArray().Sum(line => (double)line!["percentChance"]!) > 1.0001)
            check.Report(table, "its chances add up to more than 1");
    }
}
