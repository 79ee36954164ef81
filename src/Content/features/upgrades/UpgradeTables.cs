using System.Text.Json.Nodes;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Upgrade levels of dishes and stations.</summary>
internal sealed class UpgradeTables() : FeatureContent("upgrades")
{
    public override void Complete(Configuration tables)
    {
        // Kitchens sell their upgrades at random, so these have no prices of their own.
        foreach (var venue in tables.RowsOf("venues").Where(venue => !VenueTables.IsKitchen(venue!)))
            new UpgradePrices(tables, venue!.AsObject()).FillIn();
    }

    public override void Check(ConfigurationCheck check) => check.AtEnd(() =>
    {
        foreach (var station in check.RowsOf("stations"))
        {
            CheckLevels(
                check, station!["levels"]!.AsArray(), "payout", "coinMultiplier", "instantHearts",
                "processingTimeInMilliseconds", "maxCapacity", "taps");
            CheckBurning(check, station);
        }
        foreach (var supply in check.RowsOf("supplies"))
            CheckLevels(check, supply!["levels"]!.AsArray(), "payout", "instantCoins");
    });

    public override void ReadAsServer(DictParser tables) => tables
        .GetChildDictParser("server", typeof(Configuration))
        .GetParsedObjects("upgradeMilestones", milestone =>
            (milestone.GetInt("upgrades"), milestone.GetInt("rewardId"), milestone.GetOptInt("venueId", 0)));

    /// <summary>Upgrades that change how soon dishes burn describe it with a text for each station.</summary>
    private static void CheckBurning(ConfigurationCheck check, JsonNode station)
    {
        var times = station["levels"]!.AsArray().Select(static level => (int?)level!["destructionTimeInMilliseconds"] ?? 0);
        if (times.Distinct().Count() > 1 && !VenueTables.IsKitchen(check.Find("venues", (int)station["venueId"]!)!))
            check.NeedsText(station, $"VenueStore:SupplyStationUpgradeModal:StationDestructionTimeID_{station["id"]}");
    }

    /// <summary>Reports upgrade levels that would change nothing.</summary>
    private static void CheckLevels(ConfigurationCheck check, JsonArray levels, params string[] members)
    {
        // Level 0 is a station that is still locked.
        var bought = levels.Where(level => (int)level!["level"]! > 0).ToArray();
        foreach (var (level, next) in bought.Zip(bought.Skip(1)))
        {
            if (Array.TrueForAll(members, member => JsonNode.DeepEquals(level![member], next![member])))
                check.Report(next!, "this level changes nothing");
        }
    }
}
