/*
 * Checks how looks of places are bought, built, unlocked and collected in sets, and how objects
 * washed ashore are paid. The tests call MapCalls, LookSets and SpawnObjects directly on a turn
 * and read the effect from MapState and the inventory. Saving and beginning again shows what
 * lasts, while a turn that is not saved leaves no trace. Times in the state are milliseconds, but
 * the test clock advances by seconds.
 */
namespace Marrowick.Server.Tests;

/// <summary>Tests building and changing places in town.</summary>
public sealed class PlaceTests : IDisposable
{
    // Ids of places and their looks.
    private const int Terrace = 10;
    private const int Lamps = 11;
    private const int Paving = 12;
    private const int Fountain = 13;
    private const int Statue = 32;
    private const int Coral = 1001;
    private const int Teal = 1002;
    private const int Jet = 1301;

    private const int Stars = 7;
    private const int Winter = 103;
    private const int TownHall = 1;

    /// <summary>
    /// Level up to which a player is advanced before the looks of the town hall can be bought.
    /// </summary>
    private static readonly LevelPath s_OpensTownHall = new(1, 3, 4);

    private readonly TestTurns m_Turns = new(player: "first");

    public void Dispose() => m_Turns.Dispose();

    [Fact]
    public void The_first_look_costs_stars_the_next_one_coins_and_both_are_kept()
    {
        var turn = BeginWithEmptyTown();
        var (stars, coins) = (Count(turn, Stars), Count(turn, 1));

        var first = MapCalls.Change(turn, new(Terrace, Coral));
        // Look 1000 comes along with the first purchase, although it cannot be bought itself.
        Assert.Equal([1000, Coral], first.MapState.Owned);
        Assert.Equal((Coral, 0), (first.MapState.State, first.MapState.BuildEndTime));
        Assert.Equal(stars - 1, Count(turn, Stars));

        MapCalls.Change(turn, new(Terrace, Teal));
        // Coral is already owned, so going back is free: the three changes cost one star and 50
        // coins in all.
        var back = MapCalls.Change(turn, new(Terrace, Coral));

        Assert.Empty(back.Costs);
        Assert.Equal((stars - 1, coins - 50), (Count(turn, Stars), Count(turn, 1)));
        m_Turns.Save(turn);
        var login = JsonFormat.ToObject(Places.DescribeAll(m_Turns.Begin()));
        var terrace = login["map"]!.AsArray().Single(place => (int)place!["group"]! == Terrace)!;
        Assert.Equal(Coral, (int)terrace["state"]!);
    }

    [Theory]
    [InlineData(Terrace, Jet)]
    [InlineData(Terrace, 1000)]
    [InlineData(Lamps, 1100)]
    [InlineData(15, 1501)]
    [InlineData(22, 2201)]
    [InlineData(Statue, 3203)]
    [InlineData(TownHall, 101)]
    [InlineData(99, 1)]
    public void What_is_locked_or_cannot_be_bought_is_refused(int group, int item)
    {
        var turn = m_Turns.BeginAsNewPlayer();
        // Coins are granted so that an empty purse does not hide a missing check of the item. One
        // of the cases is a look of another place, Jet for the terrace.
        turn.Grant(ItemQuantity.Coins(5000));

        Assert.Throws<RefusedException>(() => MapCalls.Change(turn, new(group, item)));
    }

    [Fact]
    public void A_construction_ends_when_its_time_is_over_or_when_it_is_paid()
    {
        var turn = BeginWithEmptyTown();
        var built = MapCalls.Change(turn, new(Fountain, Jet)).MapState;
        // The fountain takes 20 seconds to build, unlike the terrace, which is ready at once.
        Assert.Equal(20_000, built.BuildEndTime - built.BuildStartTime);
        // Repeating the same order during construction is free, while another look or an early
        // acknowledgement is refused.
        Assert.Empty(MapCalls.Change(turn, new(Fountain, Jet)).Costs);
        Assert.Throws<RefusedException>(() => MapCalls.Change(turn, new(Fountain, 1302)));
        Assert.Throws<RefusedException>(() => MapCalls.Acknowledge(turn, new(Fountain)));
        m_Turns.Save(turn);

        // This turn is never saved, so the one begun after it finds the fountain still under
        // construction and the gem unspent.
        var hurried = m_Turns.Begin();
        var gems = Count(hurried, 2);
        Assert.Equal(0, MapCalls.Accelerate(hurried, new(Fountain)).MapState.BuildEndTime);
        // The construction is already over, so the second call takes no further gem.
        MapCalls.Accelerate(hurried, new(Fountain));
        Assert.Equal(gems - 1, Count(hurried, 2));

        // The game's clock may be slightly ahead.
        m_Turns.Clock.Advance(18.5);
        // Only 18.5 of the 20 seconds have passed, yet the acknowledgement is accepted, so the
        // server allows some tolerance.
        var waited = m_Turns.Begin();
        Assert.Equal(0, MapCalls.Acknowledge(waited, new(Fountain)).MapState.BuildEndTime);
        Assert.Equal(Jet, MapCalls.Acknowledge(waited, new(Fountain)).MapState.State);
        Assert.Equal(gems, Count(waited, 2));
    }

    [Fact]
    public void A_look_from_a_reward_shows_where_nothing_was_built_and_the_answer_tells_of_it()
    {
        var turn = BeginWithEmptyTown();
        MapCalls.Change(turn, new(Terrace, Coral));

        // The terrace already shows Coral and keeps it although Teal is now owned; the paving has
        // nothing yet, so its new look shows at once.
        turn.Grant(new("mapItem", Teal, 1), new("mapItem", 1203, 1));

        var news = JsonFormat.ToObject(Places.DescribeNews(turn));
        Assert.Equal([(Terrace, Coral), (Paving, 1203)],
            news["map"]!.AsArray().Select(place => ((int)place!["group"]!, (int)place["state"]!)));
    }

    [Fact]
    public void The_parts_of_the_town_hall_make_sets_that_pay_once()
    {
        var turn = m_Turns.BeginAsNewPlayer();
        turn.Grant(ItemQuantity.Coins(2000));
        PreparedPlayers.Advance(turn, s_OpensTownHall, 1);
        // Builds three of the four parts with looks 101, 201 and 301, which leaves the set
        // incomplete.
        foreach (var part in new[] { 1, 2, 3 })
            MapCalls.Change(turn, new(part, part * 100 + 1));
        Assert.Throws<RefusedException>(() => LookSets.Collect(turn, new(1)));

        MapCalls.Change(turn, new(4, 401));
        // Part 4 shows another look again, but the set can still be collected: owning its looks is
        // enough.
        Assert.Equal(400, MapCalls.Change(turn, new(4, 400)).MapState.State);
        var gems = Count(turn, 2);

        Assert.Equal([1], LookSets.Collect(turn, new(1)).SetsCollected);
        // The second call gives the same answer, but the five gems are paid only once.
        Assert.Equal([1], LookSets.Collect(turn, new(1)).SetsCollected);
        Assert.Equal(gems + 5, Count(turn, 2));
    }

    /// <summary>
    /// The moments lie on both sides of the start and the end of winter, with a leap day among
    /// those inside.
    /// </summary>
    [Theory]
    [InlineData("2026-11-30T23:59:59Z", false)]
    [InlineData("2026-12-01T00:00:00Z", true)]
    [InlineData("2028-02-29T12:00:00Z", true)]
    [InlineData("2028-03-01T00:00:00Z", false)]
    public void Winter_looks_are_sold_in_winter(string moment, bool isSold)
    {
        m_Turns.Clock.Advance((DateTimeOffset.Parse(moment) - m_Turns.Clock.Date).TotalSeconds);
        var turn = m_Turns.BeginAsNewPlayer();
        turn.Grant(ItemQuantity.Coins(800));
        PreparedPlayers.Advance(turn, s_OpensTownHall, 1);

        var tag = JsonFormat.ToObject(DatedTags.Describe(turn))["tags"]![0]!;
        // Out of season the tag already describes the coming winter, so its start lies ahead; its
        // end lies ahead in either case.
        Assert.Equal(isSold, (long)tag["startDate"]! <= turn.Now);
        Assert.True((long)tag["endDate"]! > turn.Now);
        if (isSold)
            MapCalls.Change(turn, new(TownHall, Winter));
        else
            Assert.Throws<RefusedException>(() => MapCalls.Change(turn, new(TownHall, Winter)));
    }

    [Fact]
    public void A_bottle_washes_up_twelve_hours_after_the_last_and_only_one_waits()
    {
        // 720 minutes of 60,000 milliseconds make 43,200,000, which is twelve hours.
        const long pause = 720 * 60_000L;
        var turn = m_Turns.BeginAsNewPlayer();
        var coins = Count(turn, 1);
        var first = Assert.Single(Objects(turn));
        Assert.Equal(turn.Now, first.Timestamp);

        SpawnObjects.Collect(turn, new(first.Id, 1));
        // The same object is collected twice, but pays its 50 coins once and is followed by a
        // single new one.
        var next = Assert.Single(SpawnObjects.Collect(turn, new(first.Id, 1)).MapSpawnObjects);

        Assert.Equal((coins + 50, turn.Now + pause), (Count(turn, 1), next.Timestamp));
        Assert.Throws<RefusedException>(() => SpawnObjects.Collect(turn, new(next.Id, 1)));

        // An earlier version has left a second one.
        Objects(turn).Add(new MapState.SpawnObject(next.Id + 1, 1, turn.Now));
        // The extra object pays another 50 coins but brings no successor, because one is already
        // waiting and must stay unchanged.
        SpawnObjects.Collect(turn, new(next.Id + 1, 1));
        Assert.Equal((coins + 100, next), (Count(turn, 1), Assert.Single(Objects(turn))));
    }

    /// <summary>Starts a player for whom the story has unlocked everything, with nothing built.</summary>
    private Turn BeginWithEmptyTown()
    {
        var turn = m_Turns.BeginAsNewPlayer();
        // Whatever a new player starts with is removed, so that the next look of a place counts as
        // its first.
        turn.State<MapState>().Places.Clear();
        turn.Grant(new ItemQuantity("currency", Stars, 20));
        return turn;
    }

    private static int Count(Turn turn, int currency) => Inventory.Count(turn, "currency", currency);

    /// <summary>
    /// Hands out the list in the state itself, not a copy, so a test can add objects to it.
    /// </summary>
    private static List<MapState.SpawnObject> Objects(Turn turn) => turn.State<MapState>().SpawnObjects;
}
