using System.Text.Json.Nodes;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>The levels to which dishes and stations can be raised.</summary>
internal sealed class UpgradeTables() : FeatureContent("upgrades")
{
    public override void Complete(Configuration tables)
    {
        // In a kitchen they are drawn by lot.
        foreach (var venue in tables.RowsOf("venues").Where(venue => !VenueTables.IsKitchen(venue!)))
            new UpgradePrices(tables, venue!.AsObject()).FillIn();
    }

    public override void Check(ConfigurationCheck check) => check.AtEnd(() =>
    {
        foreach (var station in check.RowsOf("stations"))
            CheckLevels(
                check, station!["levels"]!.AsArray(), "payout", "coinMultiplier", "instantHearts",
                "processingTimeInMilliseconds", "maxCapacity", "taps");
        foreach (var supply in check.RowsOf("supplies"))
            CheckLevels(check, supply!["levels"]!.AsArray(), "payout", "instantCoins");
    });

    public override void ReadAsServer(DictParser tables) => tables
        .GetChildDictParser("server", typeof(Configuration))
        .GetParsedObjects("upgradeMilestones", milestone =>
            (milestone.GetInt("upgrades"), milestone.GetInt("rewardId"), milestone.GetOptInt("venueId", 0)));

    /// <summary>A level that changes nothing would be sold for nothing.</summary>
    private static void CheckLevels(ConfigurationCheck check, JsonArray levels, params string[] members)
    {
        // Level 0 is a station that is not there yet.
        var bought = levels.Where(level => (int)level!["level"]! > 0).ToArray();
        foreach (var (level, next) in bought.Zip(bought.Skip(1)))
        {
            if (Array.TrueForAll(members, member => JsonNode.DeepEquals(level![member], next![member])))
                check.Report(next!, "this level changes nothing");
        }
    }
}
