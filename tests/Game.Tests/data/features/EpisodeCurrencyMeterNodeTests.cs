/*
 * Checks when a reward on the episode currency meter can be claimed and how the rewards are
 * sorted. Both tests build nodes with the Read helper, whose rows fix a repeat interval of 50 and
 * two repeats already collected.
 */
namespace Marrowick.Game.Tests;

public sealed class EpisodeCurrencyMeterNodeTests : GameTest
{
    /// <summary>
    /// An uncollected reward needs its threshold of 100. Once collected, it is only ready again if
    /// it repeats: with two repeats taken, the next is due at 100 + 3 * 50 = 250. Without
    /// repeating, even 999 is not enough.
    /// </summary>
    [Theory]
    [InlineData(false, false, 99, false)]
    [InlineData(false, false, 100, true)]
    [InlineData(false, true, 999, false)]
    [InlineData(true, true, 249, false)]
    [InlineData(true, true, 250, true)]
    public void A_reward_waits_for_its_balance(bool isRepeating, bool isCollected, int balance, bool expected)
    {
        var node = Read("currency", 100, isRepeating, isCollected);
        Assert.Equal(expected, node.IsReadyToClaim(balance));
    }

    [Fact]
    public void Many_rewards_have_one_order()
    {
        // The empty name makes a reward without contents, which has to sort last.
        string[] types = ["mapItem", "boost", "currency", "boost", "", "currency"];
        // Long enough for the sort to use partitions: an inconsistent comparison would then throw.
        var nodes = Enumerable.Range(0, 60).Select(i => Read(types[i % 6], i * 37 % 60)).ToList();
        nodes.Sort(EpisodeCurrencyMeterNode.CompareNodes);

        var order = nodes.Select(node => node.reward!.contents.FirstOrDefault()?.type).ToList();
        Assert.Equal(
            [AwardableItemType.Currency, AwardableItemType.Boost, AwardableItemType.MapItem, null], order.Distinct());
        // Counts the runs of equal types. Four runs for four kinds mean that none is split up.
        Assert.Equal(4, order.Zip(order.Skip(1)).Count(pair => pair.First != pair.Second) + 1);
        // Within a type the higher threshold comes first.
        Assert.True(EpisodeCurrencyMeterNode.CompareNodes(Read("boost", 9), Read("boost", 5)) < 0);
        Assert.Equal(0, EpisodeCurrencyMeterNode.CompareNodes(Read("boost", 5), Read("boost", 5)));
    }

    private static EpisodeCurrencyMeterNode Read(
        string type, int threshold, bool isRepeating = false, bool isCollected = false)
    {
        // No item at all leaves the contents list empty, not null.
        var item = type == ""
            ? ""
            : $"{{'type':'{type}', 'refId':1, 'quantity':1, 'quality':'', 'percentChance':0}}";
        var flags = $"'chaseItem':false, 'collected':{(isCollected ? "true" : "false")}, "
            + $"'bonus':{(isRepeating ? "true" : "false")}";
        return Rows.Read(EpisodeCurrencyMeterNode.Parse, $$"""
            {'threshold':{{threshold}}, 'reward':{'id':1, 'contents':[{{item}}]}, {{flags}},
             'thresholdRepeatInterval':50, 'numRepeatCollects':2}
            """);
    }
}
