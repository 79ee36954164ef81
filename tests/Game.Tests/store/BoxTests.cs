/*
 * Checks the texts and figures shown for the contents of boxes and packages. The constructor must
 * come first, because it sets up three currencies and the short text patterns that the expected
 * lines are made of. Item and Reward build contents, nested ones too, and the tests hand them to
 * DescribeContents, CountItems or RewardComparer. Name asks an item for its own name, so expected
 * and actual lines use the same wording.
 */
using static Marrowick.Game.StaticConfig;

namespace Marrowick.Game.Tests;

/// <summary>Tests what boxes reveal before they are opened, and how their contents are shown.</summary>
public sealed class BoxTests : GameTest
{
    private const AwardableItemType Loot = AwardableItemType.LootTable, Money = AwardableItemType.Currency;

    public BoxTests()
    {
        ExpectErrors("MISSING CONFIG");
        // The ids count from 1: coins are 1, pearls 2 and tickets 3.
        var currencies = new[] { "coins", "pearls", "tickets" }.Select(static (name, i) =>
            $"{{'id':{i + 1}, 'name':'{name}', 'locIdNameSingular':'{name}', 'locIdNamePlural':'{name}'}}");
        Town.Build("1.1.1", $"'currencies':[{string.Join(',', currencies)}]");
        StringManager.Instance.ReadStringsFromKeyValueDoc(
            """
            coins=coins
            pearls=pearls
            tickets=tickets
            GachaOdds:Item:Guaranteed={0} always
            GachaOdds:Item:Chance={0}% {1}
            GachaOdds:Loot:Guaranteed={0} of
            GachaOdds:Loot:Guaranteed:Once=1 of
            GachaOdds:Loot:Chance={0}%: {1} of
            """,
            reset: true);
    }

    [Fact]
    public void Odds_list_what_is_certain_first_and_open_tables_by_one_level()
    {
        // The table opens by one level: its items are sorted by falling chance, and the table
        // inside it is shown as question marks without its 0.5%.
        var table = Item(
            Loot, 5, 0.3f, Item(Money, 1, 0.3f), Item(Money, 2, 0.5f), Item(Money, 3, 0.195f), Item(Loot, 6, 0.005f));

        // The contents are given out of order. The certain item must come first, then the table,
        // and the single item last although 70% is more than 30%.
        var text = new GachaOddsModal().DescribeContents(Reward(Item(Money, 2, 0.7f), table, Item(Money, 1, 1)));

        Assert.Equal(
            [
                $"{Name(1)} always", "", "30%: 1 of", $"     {Name(2)} (50%)", $"     {Name(1)} (30%)",
                $"     {Name(3)} (19.5%)", "     ?????", "", $"70% {Name(2)}",
            ],
            text.Split('\n'));
    }

    [Fact]
    public void Equal_items_are_one_line_and_a_table_with_one_item_needs_no_chance()
    {
        // Items with equal chances keep the order in which they were given.
        var alike = Item(Loot, 5, 1, Item(Money, 1, 0.5f), Item(Money, 2, 0.5f));
        // Equal items add up, 0.4 and 0.4 to 80%. A chance of 0.004 is shown as less than 1% and
        // not as 0%.
        var rare = Item(Loot, 5, 1, Item(Money, 1, 0.004f), Item(Money, 2, 0.4f), Item(Money, 2, 0.4f));
        // Both entries are the same item, so one line remains and its chance is left out.
        var single = Item(Loot, 5, 1, Item(Money, 1, 0.5f), Item(Money, 1, 0.5f));

        Assert.Equal($"\n1 of\n     {Name(1)} (50%)\n     {Name(2)} (50%)", Describe(alike));
        Assert.Equal($"\n1 of\n     {Name(1)}", Describe(single));
        Assert.Equal($"\n1 of\n     {Name(2)} (80%)\n     {Name(1)} (<1%)", Describe(rare));
        Assert.Equal($"40% {Name(1)}", Describe(Item(Money, 1, 0.2f), Item(Money, 1, 0.2f)));

        static string Describe(params RewardItemForClient[] items) =>
            new GachaOddsModal().DescribeContents(Reward(items));
    }

    /// <summary>
    /// Takes six hex digits or three decimal numbers, where 128 / 255 gives 0.502. Data that is too
    /// short, not numeric or null gives white.
    /// </summary>
    [Theory]
    [InlineData("#FF8000", 1, 0.502f, 0)]
    [InlineData("255,128,0", 1, 0.502f, 0)]
    [InlineData("#FF80", 1, 1, 1)]
    [InlineData("1,2,many", 1, 1, 1)]
    [InlineData(null, 1, 1, 1)]
    public void Packages_name_their_colours_in_two_ways(string? data, float red, float green, float blue)
    {
        var colour = IAPModal.ParseTint(data);
        Assert.Equal((red, green, blue), (colour.R, MathF.Round(colour.G, 3), colour.B));
    }

    [Fact]
    public void What_is_drawn_takes_one_place_in_a_package()
    {
        // The two certain currencies take a place each. Both tables and the item with half a
        // chance share the third.
        Assert.Equal(3, Count(Item(Money, 1, 1), Item(Money, 2, 1), Item(Loot, 1, 1), Item(Loot, 2, 1), Item(Money, 3, 0.5f)));
        Assert.Equal(1, Count(Item(Loot, 1, 1)));
        Assert.Equal(2, Count(Item(Money, 1, 1), Item(Money, 2, 1)));

        static int Count(params RewardItemForClient[] items) =>
            BundleOffer.CountItems(new StorePackage(1) { reward = Reward(items) });
    }

    [Fact]
    public void Money_comes_first_among_the_things_of_a_package()
    {
        RewardItemForClient[] items = [Item(AwardableItemType.Boost, 5, 1), Item(Money, 1, 1), Item(Money, 2, 1)];
        // Among currencies pearls come before coins, against the order given, and the boost is
        // last.
        Assert.Equal([2, 1, 5], items.Order(new BundleInfoModal.RewardComparer()).Select(static item => item.refId));
    }

    private static string Name(int currency) => Item(Money, currency, 1).GetItemName(true)!;

    private static RewardForClient Reward(params RewardItemForClient[] items) => new(1, "", "", items, null, false);

    /// <summary>
    /// The chance is a fraction, where 1 means certain. Items without nested contents carry an
    /// empty reward, not null.
    /// </summary>
    private static RewardItemForClient Item(
        AwardableItemType type, int id, float chance, params RewardItemForClient[] nested) =>
        new(1, QualityType.kCommon, id, type, percentChance: chance, nestedReward: Reward(nested));
}
