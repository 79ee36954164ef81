/*
 * Rolls for collections until they are complete and checks prices, rewards and the times at which
 * they are open. The constructor saves a new player with 500 pearls, and the helper Roll plays and
 * saves one turn per roll, so price and owned entries carry over. Show reads the state without
 * saving.
 */
namespace Marrowick.Server.Tests;

/// <summary>Tests rolls for the permanent collection: four collectibles and two fillers.</summary>
public sealed class CollectionTests : IDisposable
{
    /// <summary>
    /// In seconds, the unit in which the test clock advances.
    /// </summary>
    private const double Day = 24 * 60 * 60;
    private const int Regatta = 3001;

    /// <summary>Starts on a Monday. The player has completed the diner, which gives a free roll.</summary>
    private readonly TestTurns m_Turns = new(player: "diner");

    public CollectionTests()
    {
        m_Turns.Save(m_Turns.BeginAsNewPlayer());
        m_Turns.Do(turn =>
        {
            // Enough for the whole collection: five paid rolls after the free one cost 10 + 12 +
            // 14 + 16 + 18 = 70.
            turn.Grant(ItemQuantity.Gems(500));
            return 0;
        });
    }

    public void Dispose() => m_Turns.Dispose();

    [Fact]
    public void Each_entry_comes_once_and_the_rolls_get_dearer_until_all_is_there()
    {
        var (costs, drawn) = (new List<ItemQuantity>(), new List<ItemQuantity>());
        Collections.StatusAnswer status;
        do
        {
            var roll = Roll();
            (status, costs, drawn) = (roll.Collection, [.. costs, .. roll.Costs], [.. drawn, .. roll.Rewards]);
        }
        while (!status.CollectionComplete);

        // The first roll is paid with the free one from the diner, so pearl prices start at the
        // second.
        Assert.Equal(new ItemQuantity("collectionRoll", Regatta, 1), costs[0]);
        Assert.Equal([.. Enumerable.Range(0, costs.Count - 1).Select(i => ItemQuantity.Gems(10 + 2 * i))], costs[1..]);
        Assert.Equal(drawn, drawn.Distinct());
        Assert.Equal(status.OwnedItemIds.Length, drawn.Count);
        Assert.Equal(4, drawn.Count(static item => item.Type == "avatarItem"));
        Assert.Throws<RefusedException>(Roll);
    }

    [Fact]
    public void A_weekend_takes_a_fifth_off()
    {
        // Uses up the free roll, so that the next price is in pearls.
        Roll();
        Assert.Equal([ItemQuantity.Gems(10)], Show().NextRollCost);

        // Monday and five days make Saturday, when 10 pearls become 8.
        m_Turns.Clock.Advance(5 * Day);

        Assert.Equal([ItemQuantity.Gems(8)], Show().NextRollCost);
        Assert.Equal([ItemQuantity.Gems(8)], Roll().Costs);
    }

    [Fact]
    public void What_comes_every_other_week_can_only_be_rolled_for_then()
    {
        const int lanterns = 3003;
        // Read once and then flipped each week, so the test holds whichever week it starts in.
        var isOn = IsOn();
        for (var week = 0; week < 2; week++)
        {
            Assert.Equal(isOn, IsOn());
            // Not saved, so a roll in one week does not raise the price or lower the pearls in the
            // other.
            var turn = m_Turns.Begin();
            var pearls = Inventory.Count(turn, "currency", 2);
            if (isOn)
                Assert.Equal([ItemQuantity.Gems(10)], Collections.Roll(turn, new(lanterns)).Costs);
            else
                Assert.Throws<RefusedException>(() => Collections.Roll(turn, new(lanterns)));
            // A refused roll must leave the pearls untouched.
            Assert.Equal(isOn ? pearls - 10 : pearls, Inventory.Count(turn, "currency", 2));
            m_Turns.Clock.Advance(7 * Day);
            isOn = !isOn;
        }

        bool IsOn() => Collections.Show(m_Turns.Begin()).Collections.Single(status => status.Id == lanterns).Active;
    }

    [Fact]
    public void Who_has_not_come_far_enough_rolls_for_nothing()
    {
        // A separate set of turns without the completed diner, which the shared one starts with.
        using var turns = new TestTurns();
        var turn = turns.BeginAsNewPlayer();

        Assert.Empty(Collections.Show(turn).Collections);
        Assert.Throws<RefusedException>(() => Collections.Roll(turn, new(Regatta)));
    }

    private Collections.RollAnswer Roll() => m_Turns.Do(turn => Collections.Roll(turn, new(Regatta)));

    private Collections.StatusAnswer Show() =>
        Collections.Show(m_Turns.Begin()).Collections.Single(static status => status.Id == Regatta);
}
