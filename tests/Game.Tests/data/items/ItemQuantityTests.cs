/*
 * Checks ItemQuantity, a line that says how much of which item is given or asked. The tests cover
 * the two ways of merging lines, the reading of upgrade details from nested JSON, and the names
 * shown to the player. Error messages that a test provokes are announced before the call that logs
 * them.
 */
using static Marrowick.Game.ItemQuantity;

namespace Marrowick.Game.Tests;

public sealed class ItemQuantityTests : GameTest
{
    private static readonly UpgradeItem s_ToLevelTwo = new(UpgradeCategory.Supply, 1, 2);
    private static readonly UpgradeItem s_ToLevelThree = new(UpgradeCategory.Supply, 1, 3);

    [Fact]
    public void Lines_of_one_item_become_one_but_upgrades_to_other_levels_stay()
    {
        ItemQuantity[] lines =
        [
            new(AwardableItemType.Currency, 1, 5),
            new(AwardableItemType.Upgrade, 4, 1, s_ToLevelTwo),
            new(AwardableItemType.Currency, 1, 7),
            new(AwardableItemType.Upgrade, 4, 1, s_ToLevelThree),
        ];

        // Currency 1 adds up to 5 + 7 = 12, while the two upgrades stay apart because their target
        // levels differ.
        Assert.Equal([12, 1, 1], ConsolidateItemQuantities(lines).Select(line => line.quantity));

        // Appending one by one merges by type and id and ignores the level, so the two upgrades
        // become one line of 2. That line keeps the upgradeItem of the first, and the level of the
        // second is lost.
        var merged = new List<ItemQuantity>();
        foreach (var line in lines)
            AppendToListWithDeduplication(merged, line);
        Assert.Equal([12, 2], merged.Select(line => line.quantity));
        Assert.Equal(s_ToLevelTwo, merged[1].upgradeItem);
        // Merging must not write the sum into the lines passed in, since the caller still holds
        // them.
        Assert.Equal([5, 1, 7, 1], lines.Select(line => line.quantity));
    }

    /// <summary>
    /// Data that is not a JSON object gives no upgradeItem. An object without a category does give
    /// one, with None and zeros, so a test for null does not tell whether a line is an upgrade.
    /// </summary>
    [Theory]
    [InlineData("""{"category":"station","venue":3,"level":2}""", UpgradeCategory.Station, 3, 2)]
    [InlineData("""{"mapGroupId":17}""", UpgradeCategory.None, 0, 0)]
    [InlineData("[1]", null, 0, 0)]
    [InlineData("{", null, 0, 0)]
    [InlineData("", null, 0, 0)]
    public void A_line_says_in_a_text_of_its_own_what_it_upgrades(
        string data, UpgradeCategory? category, int venue, int level)
    {
        // The data goes in as a string, so Json.Write escapes it and the parser has to read JSON
        // within JSON. Broken data such as "{" therefore leaves the line itself readable.
        var json = Json.Write(new Dictionary<string, object?> { ["type"] = "upgrade", ["refId"] = 4, ["data"] = data });
        var line = Parse(new DictParser(Json.ParseObject(json), typeof(ItemQuantity)));

        Assert.Equal(category is { } known ? new UpgradeItem(known, venue, level) : null, line.upgradeItem);
        Assert.Equal(data.Contains("mapGroupId"), line.GetJSONData("mapGroupId", out var group));
        Assert.Equal(data.Contains("mapGroupId") ? 17 : 0, group);
    }

    [Theory]
    [InlineData(AwardableItemType.Energy, 0, 1, false, "Energy")]
    [InlineData(AwardableItemType.Energy, 0, 1500, true, "1,500 Energies")]
    [InlineData(AwardableItemType.Nothing, 0, 1, true, "")]
    public void A_line_has_the_name_that_the_player_reads(
        AwardableItemType type, int refId, int quantity, bool withQuantity, string expected) =>
        Assert.Equal(expected, new ItemQuantity(type, refId, quantity).GetName(withQuantity));

    [Fact]
    public void A_line_that_the_configuration_lacks_is_told_and_has_no_name()
    {
        // The first message belongs to the unknown currency and the second to the reward, whose
        // type GetObject does not support. No message is announced for the unknown boost.
        ExpectError("Bad currency id '5'!");
        ExpectError("ItemQuantity.GetObject: does not support type=Reward.");
        Assert.Equal("", new ItemQuantity(AwardableItemType.Currency, 5, 1).GetName(true));
        Assert.Equal("", new ItemQuantity(AwardableItemType.Boost, 5, 2).GetName(true));
        Assert.Equal("", new ItemQuantity(AwardableItemType.Reward, 5, 1).GetDescription());
    }
}
