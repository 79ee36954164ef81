/*
 * Derives from the ladder where features unlock, and supplies the rules and the trial reading for
 * the shared tables. GameData calls Complete when all JSON files are merged and before it runs any
 * check, so the checks see the members that were filled in.
 */
using System.Text.Json.Nodes;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Tables of money, rewards and unlocks.</summary>
internal sealed class CommonTables() : FeatureContent("configuration")
{
    /// <summary>Tells the game after which level each feature unlocks.</summary>
    public override void Complete(Configuration tables)
    {
        // The server reads the ladder from its own tables, which the game's copy leaves out, so
        // the game learns the level only from the member written here.
        foreach (var step in tables.RowsOf("ladder"))
        {
            // "1-2-3" is parsed as "1,2,3".
            var after = LevelPath.ParseFromCSV(((string)step!["after"]!).Replace('-', ','));
            var ids = step["unlocks"] as JsonArray ?? [];
            foreach (var feature in tables.RowsOf("featureUnlocks"))
            {
                // Ids are compared as JSON values, so the text "5" does not match the number 5. If
                // two steps unlock the same feature, the later one wins.
                if (after.IsDefined && ids.Any(id => JsonNode.DeepEquals(id, feature!["id"])))
                    feature!["forcedAtVenueChapterLevel"] = new JsonObject
                    {
                        ["venueId"] = after.venueId, ["chapterId"] = after.chapterId, ["levelId"] = after.levelId,
                    };
            }
        }
    }

    public override void Check(ConfigurationCheck check)
    {
        // The table comes first, then the members that hold ids of its rows.
        check.References("costs", "costId", "energyRefillCostId", "eventEnergyRefillCostId");
        check.References("currencies", "idOfStarCurrency");
        check.References("featureUnlocks", "unlocks");
        check.References("rewards", "rewardId", "rewardIds", "extraRewardId");
        check.Items("boost", "boosts");
        check.Items("currency", "currencies");
        check.Items("featureUnlock", "featureUnlocks");
        check.ItemsWithoutTable("energy");
        check.Items("reward", "rewards");
        check.Length("components", least: 1);
        check.AboveZero(
            "energyCap",
            "frenzyBoostDuration",
            "frenzyBoostPimsySpeedMultiplier",
            "frenzyBoostTimerSpeedMultiplier",
            "frenzyPointsColorMatch",
            "frenzyPointsFastService",
            "frenzyPointsPerChainBonus",
            "frenzyPointsThreshold",
            "helperBoostCooldownDurationInSeconds",
            "id",
            "idOfStarCurrency",
            "totemFrenzyPointsThreshold");
        // Asks the game's own parser, so a new name must be known there before a table can use it.
        check.Names(
            "featureUnlocks", "name", name => FeatureUnlockTypeUtils.Parse(name) != FeatureUnlockType.Unknown);
    }

    public override void ReadAsServer(DictParser tables)
    {
        // The values are dropped, as only the reading counts. Names and types here have to follow
        // what the server reads.
        var server = tables.GetChildDictParser("server", typeof(Configuration));
        server.GetParsedObjects("rewards", RewardForClient.Parse);
        var promo = server.GetChildDictParser("energyRefillPromo", typeof(Configuration));
        promo.GetString("weekday");
        promo.GetInt("costId");

        server.GetParsedObjects("ladder", step =>
            (step.GetString("after"), step.GetIntArray("unlocks"), step.GetIntArray("rewardIds")));

        var player = server.GetChildDictParser("newPlayer", typeof(Configuration));
        player.GetInt("energy");
        player.GetInt("energyCap");
        player.GetIntArray("outfit");
        player.GetParsedObjects("inventory", ItemQuantity.Parse);
    }
}
