/*
 * Checks where a PartyOrder belongs among the orders of a party and how an order is restored for a
 * second visit. The first test feeds short texts to LastPrefixIndexOfSupplyIds. The second needs a
 * town with supplies 4 and 5, because parsing an order looks its supplies up in the configuration.
 */
namespace Marrowick.Game.Tests;

public sealed class PartyOrderTests : GameTest
{
    /// <summary>
    /// The result is the index of the last order in the leading run that matches, or -1 if there is
    /// no run or nothing follows it. "1 1 2" gives 1, but "1 1" gives -1 because the run reaches
    /// the end. When self-serve orders are skipped, "2s 1 2" gives 1, as the 2s does not break the
    /// run.
    /// </summary>
    [Theory]
    [InlineData("1 1", false, -1)]
    [InlineData("1 2", false, 0)]
    [InlineData("2 1", false, -1)]
    [InlineData("1 1 2", false, 1)]
    [InlineData("2s 1 2", true, 1)]
    [InlineData("2s 1 2", false, -1)]
    [InlineData("", false, -1)]
    public void An_order_goes_in_after_those_for_the_same(string orders, bool skipSelfServe, int expected)
    {
        var list = orders.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(order => new PartyOrder { supplies = [order[0] - '0'], isSelfServe = order.EndsWith('s') })
            .ToList();
        Assert.Equal(expected, PartyOrder.LastPrefixIndexOfSupplyIds(list, [1], skipSelfServe));
    }

    [Fact]
    public void A_party_that_comes_again_wants_what_it_wanted_first()
    {
        ExpectErrors("MISSING CONFIG");
        const string Supply = "'cooldownWithoutOrderInSeconds':0, 'isAvailableWithoutOrder':false, "
            + "'isHelperOrder':false, 'locIdName':'', 'maxServings':1, 'orderDelayInMilliseconds':0, "
            + "'processingTimeInMilliseconds':0, 'type':'Food'";
        Town.Build("1.1.1", $"'supplies':[{{'id':4, {Supply}}}, {{'id':5, {Supply}}}]");
        Town.Play("");
        // The supplies come from supplyValues, which win over the list [4]. Supply 9 is dropped
        // with its value because the town lacks it, which leaves 5 and 4.
        var order = Rows.Read(PartyOrder.Parse, "{'supplies':[4], 'supplyValues':[{'supplyId':5, 'value':7}, "
            + "{'supplyId':9, 'value':7}, {'supplyId':4, 'value':2}]}");
        Assert.Equal((3000, CustomerState.Consuming), (order.orderDelayInMilliseconds, order.customerState));

        // Writing to the clone must not reach the values that RestoreOriginal brings back, or the
        // first would return as 1 and not 7.
        var copy = order.DeepClone();
        copy.values[0] = 1;
        order.SetSupplies([4]);
        order.RestoreOriginal();
        Assert.Equal([5, 4], order.supplies);
        Assert.Equal([7, 2], order.values);
        Assert.False(order.TryGetSupplyValue(9, out _));
    }
}
