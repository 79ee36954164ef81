/*
 * Checks when gifts can be had, what they cost and that none is given twice. Take runs each call
 * in a turn of its own and saves it, so state passes from call to call only through m_Turns, as it
 * would between requests. PassDays moves the clock between them, and Count compares what the
 * player owns before and after. A call that comes too early is expected to throw RefusedException,
 * while a repeated collection mostly answers with an empty list.
 */
namespace Marrowick.Server.Tests;

/// <summary>
/// Tests the weekly delivery, the oyster jar, the tasting board and the morning basket, for a player who has completed
/// the pizzeria.
/// </summary>
public sealed class GiftTests : IDisposable
{
    private const double Day = 24 * 60 * 60;
    private const int Coin = 1, Pearl = 2;

    private readonly TestTurns m_Turns = new(player: "pizzeria");

    public GiftTests()
    {
        // Saved at once, because the later turns come from Begin and need the player to be there.
        var turn = m_Turns.BeginAsNewPlayer();
        m_Turns.Save(turn);
    }

    public void Dispose() => m_Turns.Dispose();

    [Fact]
    public void The_van_brings_what_was_picked_and_the_missed_gifts_for_their_price()
    {
        var gifts = Take(Deliveries.Update).CurrentDeliveryState!.OrderedRewards;
        Pick(day: 1, index: 0);
        // Day 2 is refused twice: here because it has not come yet, and after two days because it
        // is already past.
        Assert.Throws<RefusedException>(() => Pick(day: 2, index: 1));
        PassDays(2);
        Assert.Throws<RefusedException>(() => Pick(day: 2, index: 1));
        Assert.Throws<RefusedException>(() => Collect());
        Pick(day: 3, index: 1);
        // Picking the same gift again is accepted, so a repeated call does no harm.
        Pick(day: 3, index: 1);
        PassDays(4);

        var before = Count(Pearl);
        Assert.Equal(ItemQuantity.Join(gifts), Collect(all: true));
        var pearls = gifts.Where(gift => gift is { Type: "currency", RefId: Pearl }).Sum(gift => gift.Quantity);
        // The missed gifts cost 8 pearls. Pearls among the gifts themselves are added, or the sum
        // would not come out.
        Assert.Equal(before + pearls - 8, Count(Pearl));
        Assert.Empty(Collect(all: true));

        PassDays(1);
        var next = Take(Deliveries.Update).CurrentDeliveryState!;
        Assert.Equal((1, false), (next.CurrentDay, next.IsCollected));
    }

    [Fact]
    public void A_van_that_came_in_vain_comes_again_for_a_pearl_and_only_with_what_was_picked()
    {
        var gifts = Take(Deliveries.Update).CurrentDeliveryState!.OrderedRewards;
        Pick(day: 1, index: 0);
        PassDays(30);
        // The day goes on counting after the end of the week: day 1 and 30 days make 31. By then
        // only a late collection is accepted.
        Assert.Equal(31, Take(Deliveries.Update).CurrentDeliveryState!.CurrentDay);
        Assert.Throws<RefusedException>(() => Collect(all: true));

        var before = Count(Pearl);
        Assert.Equal(gifts[..1], Collect(late: true));
        Assert.Empty(Collect(late: true));
        // The picked gift may itself consist of pearls, which would hide the price of one pearl.
        var pearls = gifts[0] is { Type: "currency", RefId: Pearl } ? gifts[0].Quantity : 0;
        Assert.Equal(before + pearls - 1, Count(Pearl));

        PassDays(8);
        Assert.Equal(1, Take(Deliveries.Update).CurrentDeliveryState!.CurrentDay);
    }

    [Fact]
    public void Two_wins_reach_the_first_dish_and_what_was_left_on_the_board_comes_by_letter()
    {
        Win(1);
        Assert.Throws<RefusedException>(() => Taste(0));
        Win(1);
        Assert.Equal([new("currency", Coin, 200)], Taste(0));
        Assert.Empty(Taste(0));
        // Index -1 asks for all that is left, which is nothing here.
        Assert.Empty(Taste(-1));

        Win(18);
        for (var dish = 1; dish < 5; dish++)
        {
            // Index 5 is the final treat. It stays refused as long as one of the five dishes has
            // not been taken.
            Assert.Throws<RefusedException>(() => Taste(5));
            Assert.NotEmpty(Taste(dish));
        }
        PassDays(21);
        Assert.True(Take(MilestoneTrack.Show).BriskoDelightClient is { MilestoneCompleted: 5, MetaRewardCollected: false });
        // After 21 days the old board still stands with its treat uncollected. With these 8 it is
        // 29, a new board has begun, and the treat of 5 pearls has gone into a letter.
        PassDays(8);
        Assert.True(Take(MilestoneTrack.Show).BriskoDelightClient is { MilestoneCompleted: 0 });
        var letter = Take(turn => turn.State<InboxState>().Letters[^1]);
        Assert.Equal([new("currency", Pearl, 5)], letter.Letter.Items);
    }

    [Fact]
    public void The_board_stays_in_town_until_its_last_treat_is_collected()
    {
        Win(20);
        for (var dish = 0; dish <= 5; dish++)
        {
            Assert.True(Take(MilestoneTrack.Show).BriskoDelightClient!.Eligible);
            Taste(dish);
        }
        Assert.False(Take(MilestoneTrack.Show).BriskoDelightClient!.Eligible);
    }

    [Fact]
    public void All_that_is_left_on_the_board_can_be_taken_together_after_its_end()
    {
        Win(5);
        PassDays(22);

        // Five wins reached two gifts, and a single call brings both although the board has ended.
        Assert.Equal([new("currency", Coin, 200), new("boost", 1, 1)], Taste(-1));

        Assert.Empty(Taste(-1));
        Assert.Null(Take(MilestoneTrack.Show).BriskoDelightClient);
    }

    [Fact]
    public void New_stars_fill_the_jar_from_its_start_on_and_it_is_sold_once()
    {
        var jar = Assert.Single(Take(Vaults.Show).VaultEventUpdates);
        Win(1, goals: [1, 2, 3]);
        // The three stars won before the start do not count.
        Assert.Equal(0, Pearls());
        Take(turn => Vaults.Start(turn, new(jar.VaultEvent.Id)));
        Assert.Throws<RefusedException>(() => Take(turn => Vaults.Start(turn, new(jar.VaultEvent.Id))));
        Win(1);
        Assert.Equal(5, Pearls());
        Win(4, goals: [1, 2, 3]);
        // Four wins with three new stars each add 12 pearls to the 5.
        Assert.Equal(17, Pearls());
        Assert.Throws<RefusedException>(() => Buy(5303));
        Win(9, goals: [1, 2, 3]);
        // Nine more such wins would make 17 + 27 = 44, but the jar holds no more than 30. Only the
        // full jar can be bought.
        Assert.Equal(30, Pearls());

        var (coins, before) = (Count(Coin), Count(Pearl));
        Buy(5303);

        Assert.Equal((coins - 2000, before + 30), (Count(Coin), Count(Pearl)));
        Assert.False(Take(Vaults.Show).VaultEventUpdates.Single().VaultEvent.Active);
        Assert.Throws<RefusedException>(() => Buy(5303));
        PassDays(14);
        Assert.Equal(0, Pearls());

        int Pearls() => Take(Vaults.Show).VaultEventUpdates.Single().Progress.Inventory.Sum(item => item.Quantity);
    }

    [Fact]
    public void The_basket_holds_a_gift_for_each_of_seven_days_however_late_the_player_comes()
    {
        Buy(5304);
        Assert.Throws<RefusedException>(() => Buy(5304));
        var before = Count(Pearl);
        // The wait grows with the day, 28 days in all, and still the next gift is the one that
        // follows, with none lost.
        for (var day = 1; day <= 7; day++)
        {
            Assert.NotEmpty(Unpack(day));
            Assert.Empty(Unpack(day));
            if (day < 7)
                Assert.Throws<RefusedException>(() => Unpack(day + 1));
            PassDays(day);
        }
        // Counted from after the purchase, so the 21 pearls all come from the gifts.
        Assert.Equal(before + 21, Count(Pearl));
        Assert.Null(Take(DailyDrip.Describe));
        Buy(5304);
        Assert.NotNull(Take(DailyDrip.Describe));
    }

    /// <summary>
    /// If the call throws, the turn is not saved, so a refused call leaves nothing behind for the
    /// next one.
    /// </summary>
    private T Take<T>(Func<Turn, T> call)
    {
        var turn = m_Turns.Begin();
        var answer = call(turn);
        m_Turns.Save(turn);
        return answer;
    }

    private void PassDays(int days) => m_Turns.Clock.Advance(days * Day);

    private int Count(int currency) => Take(turn => Inventory.Count(turn, "currency", currency));

    private void Pick(int day, int index) => Take(turn => Deliveries.Pick(turn, new(day, index)));

    private ItemQuantity[] Collect(bool all = false, bool late = false) =>
        Take(turn => Deliveries.Collect(turn, new(all, late))).RewardsGranted;

    private ItemQuantity[] Taste(int index) => Take(turn => MilestoneTrack.Claim(turn, new(index))).Rewards;

    private ItemQuantity[] Unpack(int day) => Take(turn => DailyDrip.Collect(turn, new(1, day))).Rewards;

    private void Buy(int package) => Take(turn => Packages.Buy(turn, new(package)));

    /// <summary>
    /// Reports finished shifts directly, without playing them. The goals are reported as new at
    /// every repetition, so three goals and four times make twelve stars.
    /// </summary>
    private void Win(int times, params int[] goals)
    {
        for (; times > 0; times--)
        {
            Take(turn =>
            {
                turn.Tell(new LevelFinished(new LevelPath(1, 1, 1), new LevelResult(10000, 0, 0, [], [])) { NewGoals = goals });
                return true;
            });
        }
    }
}
