/*
 * Checks what PlayerDataUtils does with an inventory: whether a cost can be paid, paying it,
 * adding items and collecting rewards. Lines turns the short texts into rows for Town.Play, Parse
 * reads such rows into ItemQuantity objects, and Describe writes objects back as text for
 * comparison. Affordability and rewards work on the logged-in player, so Town.Play comes first
 * there. PayCost and AddInventoryItem work on an array that the test passes in.
 */
namespace Marrowick.Game.Tests;

/// <summary>Tests balances and costs. A line has the form "type id amount".</summary>
public sealed class PlayerDataUtilsTests : GameTest
{
    /// <summary>
    /// Lines for the same item are added up: with 5 of currency 2, a cost of 3 and 4 fails at index
    /// 1 and lacks 2. A debt is part of what is missing, so -2 against 1 lacks 3. Energy does not
    /// make a cost unaffordable here, yet it is listed among what is required.
    /// </summary>
    [Theory]
    [InlineData("currency 1 10", "currency 1 10", -1, "")]
    [InlineData("currency 1 4", "currency 1 10", 0, "Currency 1 6")]
    [InlineData("currency 1 -2", "currency 1 1", 0, "Currency 1 3")]
    [InlineData("currency 1 99", "currency 2 3", 0, "Currency 2 3")]
    [InlineData("currency 2 5", "currency 2 3, currency 2 4", 1, "Currency 2 2")]
    [InlineData("currency 1 5, boost 7 1", "currency 1 5, boost 7 2", 1, "Boost 7 1")]
    [InlineData("currency 1 5", "energy 0 5", -1, "Energy 0 5")]
    [InlineData("currency 1 5", "", -1, "")]
    public void A_player_can_pay_what_he_has(string inventory, string cost, int firstMissing, string missing)
    {
        Town.Play("", Lines(inventory));
        var lines = Parse(cost);

        Assert.Equal(firstMissing, PlayerDataUtils.IndexOfInsufficientComponent(lines));
        Assert.Equal(firstMissing < 0, PlayerDataUtils.CanAffordCost(lines));
        Assert.Equal(missing, Describe(PlayerDataUtils.GetRequiredCurrencies(lines)));
    }

    /// <summary>
    /// Paying does not check the balance, so 5 - 7 leaves -2 and CanAffordCost has to be asked
    /// beforehand. A cost for which the inventory has no line is passed over and adds none.
    /// </summary>
    [Theory]
    [InlineData("currency 1 5, currency 2 9", "currency 1 7, currency 2 2", "Currency 1 -2, Currency 2 7")]
    [InlineData("currency 1 5", "currency 3 7, energy 0 5", "Currency 1 5")]
    [InlineData("currency 1 5", "currency 1 1, currency 1 1", "Currency 1 3")]
    public void Paying_takes_what_is_listed(string inventory, string cost, string left)
    {
        var lines = Parse(inventory);
        var before = lines[0];
        PlayerDataUtils.PayCost(lines, Parse(cost), noMetrics: true);
        Assert.Equal(left, Describe(lines));
        // PayCost changes the array passed in but puts new lines into it, so a line taken out
        // earlier keeps its old amount.
        Assert.Equal(5, before.quantity);
    }

    /// <summary>
    /// A line is matched by type and id together, so boost 1 does not add to currency 1. An amount
    /// of 0 still gets a line.
    /// </summary>
    [Theory]
    [InlineData("currency 1 5", "currency 1 2", "Currency 1 7")]
    [InlineData("currency 1 5", "boost 1 2", "Currency 1 5, Boost 1 2")]
    [InlineData("currency 1 5", "currency 2 0", "Currency 1 5, Currency 2 0")]
    public void What_is_new_gets_a_line_of_its_own(string inventory, string reward, string expected)
    {
        ItemQuantity[]? lines = Parse(inventory);
        var item = Parse(reward)[0];
        // The array is passed by ref because a new line needs a longer array, which replaces the
        // caller's.
        PlayerDataUtils.AddInventoryItem(ref lines, item.type, item.refId, item.quantity);
        Assert.Equal(expected, Describe(lines!));
    }

    [Fact]
    public void Collected_rewards_are_the_players_but_still_fly_to_the_counters()
    {
        ExpectErrors("MISSING CONFIG");
        Town.Build("1.1.1", "'featureUnlocks':[{'id':3, 'name':'TownHall'}]");
        Town.Play("", Lines("currency 1 5"));
        var unlocked = 0;
        // The listener is added before the rewards are collected, as it counts the unlock that the
        // collecting sets off.
        FeatureUnlockManager.Instance.AddListener(FeatureUnlockType.TownHall, () => unlocked++);

        PlayerDataUtils.CollectRewardItems(Parse("currency 1 20, featureUnlock 3 1"));

        // The player owns 5 + 20 = 25 at once. The 20 are also held as deferred, so that the
        // counter on screen can lag behind the balance until they arrive.
        Assert.Equal(25, PlayerDataUtils.GetOwnedCurrencyAmount(1));
        Assert.Equal(20, HudDeferredCurrency.Get(StaticConfig.CurrencyType.kCoins));
        Assert.Equal(1, unlocked);
    }

    [Fact]
    public void Questions_before_the_login_are_told()
    {
        ExpectError("PlayerDataUtils.GetOwnedAmount: Player is not loaded.");
        // Without Town.Play there is no player, and the amount is then reported as an error and
        // given as 0.
        Assert.Equal(0, PlayerDataUtils.GetOwnedCurrencyAmount(1));
    }

    private static string Lines(string lines) => string.Join(", ", lines
        .Split(", ", StringSplitOptions.RemoveEmptyEntries)
        .Select(line => line.Split(' '))
        .Select(line => $"{{'type':'{line[0]}', 'refId':{line[1]}, 'quantity':{line[2]}}}"));

    private static ItemQuantity[] Parse(string lines) => Rows.Read(
        parser => parser.GetParsedObjects("lines", ItemQuantity.Parse), $"{{'lines':[{Lines(lines)}]}}");

    /// <summary>
    /// The type is printed by its enum name, so "currency 1 4" in an input reads "Currency 1 4" in
    /// an expected text.
    /// </summary>
    private static string Describe(IEnumerable<ItemQuantity> lines) =>
        string.Join(", ", lines.Select(line => $"{line.type} {line.refId} {line.quantity}"));
}
