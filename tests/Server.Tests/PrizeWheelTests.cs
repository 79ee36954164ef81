/*
 * Checks that a wheel's winner is fixed before the spin is awarded, and that spins, shuffles and
 * things for sea glass are paid for properly. The constructor saves the player, and each helper
 * then runs as a separate turn on that save. Find goes through Show each time, so it sees the
 * wheel as it is stored at that moment.
 */
namespace Marrowick.Server.Tests;

/// <summary>Tests the prize wheels with a player who has completed the pizzeria.</summary>
public sealed class PrizeWheelTests : IDisposable
{
    private const int Epic = 4, Rare = 5, Uncommon = 6;
    private const int Chime = 5162, Pearls = 5163;

    private readonly TestTurns m_Turns = new(player: "pizzeria");

    public PrizeWheelTests() => m_Turns.Save(m_Turns.BeginAsNewPlayer());

    public void Dispose() => m_Turns.Dispose();

    [Fact]
    public void A_spin_pays_what_was_drawn_before_whatever_the_game_says_and_each_only_once()
    {
        Assert.Equal(1, Show().GachaWheelSpins[Uncommon]);
        // Each round begins with one spin: Award uses it up, a second Award is refused, and
        // BuySpin provides the one for the next round.
        for (var spin = 0; spin < 40; spin++)
        {
            var wheel = Find(Uncommon);
            Assert.Equal(Enumerable.Range(1, 10), wheel.Slots.Select(slot => slot.SlotNo));
            Assert.Equal(100, wheel.Slots.Sum(slot => slot.SlotWeight));
            // The same for each repetition.
            Assert.Equal(wheel.WinnerSlotId, m_Turns.Do(turn => PrizeWheels.ShowNext(turn, new(Uncommon))).GachaWheel.WinnerSlotId);
            // The winner leads from slot to reward id to the contents in the reward table, which
            // must equal what is paid.
            var drawn = wheel.Slots.Single(slot => slot.Id == wheel.WinnerSlotId).RewardPoolRewardId;
            var prize = m_Turns.Do(turn => PrizeWheels.Award(turn, new(Uncommon))).Rewards;
            Assert.Equal(m_Turns.Rules.Get<RewardTable>().ContentsOf(drawn), prize);
            Assert.Throws<RefusedException>(() => m_Turns.Do(turn => PrizeWheels.Award(turn, new(Uncommon))));
            m_Turns.Do(turn =>
            {
                turn.Grant(ItemQuantity.Gems(10));
                return PrizeWheels.BuySpin(turn, new(Uncommon));
            });
        }
        // Spins of the epic wheel cannot be bought, and 7 is none of the wheels named above.
        Assert.Throws<RefusedException>(() => m_Turns.Do(turn => PrizeWheels.BuySpin(turn, new(Epic))));
        Assert.Throws<RefusedException>(() => m_Turns.Do(turn => PrizeWheels.BuySpin(turn, new(7))));
    }

    [Fact]
    public void Spins_that_were_won_before_the_first_visit_are_kept()
    {
        m_Turns.Do(turn =>
        {
            turn.Grant(new ItemQuantity("gachaWheel", Uncommon, 2));
            return true;
        });
        // The two granted spins are added to the one that the player has anyway, not replaced by
        // it.
        Assert.Equal(3, Show().GachaWheelSpins[Uncommon]);
    }

    [Fact]
    public void Only_a_paid_shuffle_draws_anew()
    {
        var before = Order();
        var pearls = CountPearls();
        // Looking again must not draw anew, or a player could reload until a better prize appears.
        Assert.Equal(before, Order());
        m_Turns.Do(turn => PrizeWheels.Shuffle(turn, new(Rare)));
        Assert.NotEqual(before, Order());
        Assert.Equal(pearls - 1, CountPearls());

        int[] Order() => Array.ConvertAll(Find(Rare).Slots, slot => slot.Id);
    }

    [Fact]
    public void Sea_glass_buys_a_thing_once_and_dated_things_in_their_season()
    {
        Assert.Throws<RefusedException>(() => Buy(Chime));
        m_Turns.Do(turn =>
        {
            // The chime takes 60 and the pearls 40 of these 170, which leaves the 70 and, after
            // the second purchase of pearls, the 30 expected below.
            turn.Grant(new ItemQuantity("rewardPool", 1, 170));
            return true;
        });
        Assert.Equal([new("mapItem", 500601, 1)], Buy(Chime).Rewards);
        // The chime is refused although 110 would be left to pay for it, because it is sold only
        // once.
        Assert.Throws<RefusedException>(() => Buy(Chime));
        var before = CountPearls();
        Assert.Equal(70, Buy(Pearls).RewardTokens[1]);
        Assert.Equal(before + 15, CountPearls());
        // Only once each season.
        Assert.Throws<RefusedException>(() => Buy(Pearls));
        Assert.DoesNotContain(Show().EligibleRPRs, reward => reward.Id == Pearls);
        // Four weeks later the pearls are on sale again, since their limit holds for one season
        // only.
        m_Turns.Clock.Advance(28 * 24 * 60 * 60);
        Assert.Equal(30, Buy(Pearls).RewardTokens[1]);
        // Prizes of a wheel are not for sale.
        Assert.Throws<RefusedException>(() => Buy(5131));
    }

    [Fact]
    public void Before_they_are_there_the_list_is_empty_and_all_else_is_refused()
    {
        // Needs a player of its own, because the one of the class already has the wheels.
        using var turns = new TestTurns(player: "diner");
        turns.Save(turns.BeginAsNewPlayer());
        Assert.Empty(turns.Do(PrizeWheels.Show).GachaWheels);
        Assert.Throws<RefusedException>(() => turns.Do(turn => PrizeWheels.Award(turn, new(Uncommon))));
    }

    private PrizeWheels.FairAnswer Show() => m_Turns.Do(PrizeWheels.Show);

    private PrizeWheels.WheelClient Find(int wheel) => Show().GachaWheels.Single(one => one.Id == wheel);

    private PrizeWheels.PurchaseAnswer Buy(int reward) => m_Turns.Do(turn => PrizeWheels.Buy(turn, new(reward)));

    private int CountPearls() => m_Turns.Do(turn => Inventory.Count(turn, "currency", 2));
}
