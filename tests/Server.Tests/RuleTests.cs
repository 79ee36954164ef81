/*
 * Checks the rules of the game without a server, by calling the rule classes on turns from
 * TestTurns. The tests of shifts make parties with MakeParties, let PlayedShift write an honest
 * report of them, change it where needed and pass it to ReportCheck, whereas the tests of progress
 * skip the report and call Shifts.Finish through the helper Finish. Rules is read once and shared.
 * Tests that need other tables change them through a TestTurns of their own, mostly with
 * MakeShort, so the shared rules stay as they are.
 */
using System.Text.Json.Nodes;

namespace Marrowick.Server.Tests;

public sealed class RuleTests : IDisposable
{
    /// <summary>
    /// Milliseconds, as the tests add minutes times 60,000 and seconds times 1000 to it.
    /// </summary>
    private const long Start = 1_780_000_000_000;
    /// <summary>
    /// Decides which guests come: the same id gives the same parties again, and another id gives
    /// others.
    /// </summary>
    private const string PlayId = "5eed0000000000000000000000000000";

    internal static readonly Rules Rules =
        new(File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "content", "server", "rules.json")));

    /// <summary>
    /// Has to stand below Rules, because static fields are set in the order of the text and Rules
    /// would still be null above it.
    /// </summary>
    private static readonly LevelRules[] s_Levels = Rules.Get<LevelTable>().Venues[0].Chapters[0].Levels;

    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so no case sees the turns saved
    /// by another; Dispose then cleans up.
    /// </summary>
    private readonly TestTurns m_Turns = new();

    public static TheoryData<string> Levels
    {
        get
        {
            var table = Rules.Get<LevelTable>();
            // Levels are passed as text such as "1-1-1", which LevelPath.Parse reads back. Bought
            // levels are not part of LevelsInOrder and have to be added.
            return [.. table.LevelsInOrder.Concat(table.BoughtLevels).Select(level => $"{level}")];
        }
    }

    public void Dispose() => m_Turns.Dispose();

    [Theory]
    [InlineData(10, 0, 10)]
    [InlineData(10, 3, 11.5)]
    [InlineData(10, 1000, 30)]
    [InlineData(35, 10, 35)]
    // The clock was set back.
    [InlineData(10, -1000, 10)]
    public void Energy_comes_back_with_time(double before, int minutes, double after)
    {
        var now = Start + minutes * 60_000L;

        // Three minutes at 0.5 give 10 + 1.5 = 11.5. After 1000 minutes 510 would be reached, but
        // the cap holds it at 30, while 35, already above the cap, is neither raised nor cut. When
        // the clock goes back nothing is lost, yet the balance still takes the new time.
        Assert.Equal(new EnergyBalance(after, now, 30), new EnergyBalance(before, Start, 30).At(now, perMinute: 0.5));
    }

    [Theory]
    [InlineData(12.5, 30, 20)]
    [InlineData(30, 30, 30)]
    [InlineData(35, 35, 30)]
    public void Gems_fill_up_the_energy_of_those_who_lack_some(double before, double after, int gems)
    {
        var turn = m_Turns.BeginAsNewPlayer();
        // With the free refill marked as used, the refill has to be paid in gems.
        turn.State<EnergyState>().HasHadFreeRefill = true;
        Energy.Set(turn, new EnergyBalance(before, turn.Now, 30));

        var answer = EnergyCalls.Refill(turn, new EnergyCalls.RefillRequest(0));

        Assert.Equal(after, answer.EnergyBalance.Energy);
        Assert.Equal(after, Energy.Read(turn).Energy);
        // Currency 2 is the gems. Going from 12.5 to 30 leaves 20 of them, while a player with 30
        // or 35 energy pays nothing and keeps 30.
        Assert.Equal(gems, CountCurrency(turn, 2));
        // Without gems the same refill must be refused. The energy is set back first, since the
        // call above has filled it; a full player is left out because nothing would be charged.
        turn.State<InventoryState>().Items = [];
        Energy.Set(turn, new EnergyBalance(before, turn.Now, 30));
        if (before < after)
            Assert.Throws<RefusedException>(() => EnergyCalls.Refill(turn, new EnergyCalls.RefillRequest(0)));
    }

    [Theory]
    [MemberData(nameof(Levels))]
    public void Every_level_gets_guests_enough_who_order_what_is_open(string name)
    {
        var (path, table) = (LevelPath.Parse(name), Rules.Get<PartyTable>());
        var (level, chapter) =
            (Rules.Get<LevelTable>().FindLevel(path)!, Rules.Get<LevelTable>().FindChapter(path)!);
        var parties = MakeParties(path, PlayId);

        // The target of a timed level is its length in seconds, so a target of 60 needs delays of
        // more than 60,000 ms in total, or the guests would run out early. Otherwise the target is
        // the number of parties.
        if (level.IsTimed)
            Assert.True(parties.Sum(party => party.QueueDelayInMilliseconds) > level.EndConditionTarget * 1000);
        else
            Assert.Equal(level.EndConditionTarget, parties.Length);
        var orders = parties.SelectMany(party => party.Orders, (party, order) => (party, order)).ToArray();
        // An order holds either one value for the whole party or one for each member: 1 or 3 for a
        // party of three.
        Assert.All(orders, entry =>
            Assert.Contains(entry.order.SupplyValues.Length, new[] { 1, entry.party.Members.Length }));
        var ordered = orders.SelectMany(entry => entry.order.SupplyValues).Select(value => value.SupplyId).Distinct();
        // What can be made here: recipes of the chapter's stations that have opened by this level,
        // reduced to the chapter's own supplies that are dishes or activities. Openings compare by
        // chapter first, so (1, 5) comes before (2, 1).
        var open = table.Stations
            .Where(station => chapter.StationIds.Contains(station.Id))
            .Where(station => station.Opening.CompareTo((path.ChapterId, path.LevelId)) <= 0)
            .SelectMany(station => station.Recipes, (_, recipe) => recipe.SupplyId)
            .Where(chapter.SupplyIds.Contains)
            .Distinct()
            .Select(id => table.Supplies.Single(supply => supply.Id == id))
            .Where(supply => supply.UseOf.Order is SupplyRules.Dish or SupplyRules.Activity);
        // Brought supplies and drains are taken out because they have no counterpart in the list
        // of open recipes.
        var made = ordered
            .Select(id => table.Supplies.Single(supply => supply.Id == id))
            .Where(supply => !supply.IsBrought && supply.UseOf.Order != SupplyRules.Drain);
        // Equality works both ways: guests order nothing that is still closed, and whatever is
        // open is ordered at least once in the level. Both lists are sorted because they were
        // collected in different orders.
        Assert.Equal(open.Select(supply => supply.Id).Order(), made.Select(supply => supply.Id).Order());

        // Otherwise the first one seems not to have been served.
        Assert.All(parties, party => Assert.DoesNotContain(
            party.Orders.Zip(party.Orders.Skip(1)),
            pair => pair.First.SupplyValues[0].SupplyId == pair.Second.SupplyValues[0].SupplyId));

        var special = parties.Select(party => party.Members.Any(
            member => table.Characters.Single(guest => guest.Id == member.CharacterId).IsSpecial)).ToArray();
        Assert.DoesNotContain(true, special.Take(3));
        // Zipping the list with itself moved by one gives the neighbours, so two parties with
        // special guests may not follow each other.
        Assert.DoesNotContain((true, true), special.Zip(special.Skip(1)));
        Assert.All(parties, party => Assert.Distinct(party.Members.Select(member => member.CharacterId)));
        var visits = parties.Index().Where(party => special[party.Index])
            .GroupBy(party => party.Item.Members[0].CharacterId, party => party.Index);
        // The same special guest may return after 12 parties at the earliest: index 3 and then 15
        // passes, 3 and then 14 fails. A guest who comes once has no pairs and passes.
        Assert.All(visits, guest => Assert.All(
            guest.Zip(guest.Skip(1)), visit => Assert.InRange(visit.Second - visit.First, 12, parties.Length)));
        // FindIndex gives -1 when there is no loot, so the range demands that some party has loot
        // as well as that the first three have none.
        Assert.InRange(Array.FindIndex(parties, party => party.Loot.Length > 0), 3, parties.Length);
    }

    [Fact]
    public void A_shift_can_be_played_again_with_the_same_guests()
    {
        // Compared as JSON text, so that nested orders and members count by their content.
        var parties = JsonFormat.Write(MakeParties(10, PlayId));

        Assert.Equal(parties, JsonFormat.Write(MakeParties(10, PlayId)));
        Assert.NotEqual(parties, JsonFormat.Write(MakeParties(10, $"0{PlayId}")));
    }

    /// <summary>In level 1 each party is one guest with 5 hearts. The tolerance for rounding is 6 coins each.</summary>
    /// <param name="more">Coins beyond those of the honest report; null if nothing is paid.</param>
    [Theory]
    [InlineData("an honest report", 0, 40, 8, false)]
    [InlineData("too much of everything", 48, 88, 8, true)]
    [InlineData("less than nothing", null, 0, 0, true)]
    [InlineData("parties that never were", 0, 40, 8, true)]
    [InlineData("nobody served", 0, 40, 0, true)]
    [InlineData("over before its time", null, 0, 0, true)]
    [InlineData("over before its time, and said to be long", null, 0, 0, true)]
    [InlineData("over before its time, and all guests said to be gone", null, 0, 0, true)]
    [InlineData("over before its time, with more guests than there are", null, 0, 0, true)]
    [InlineData("over before it began, when all guests are gone", 0, 40, 8, true)]
    [InlineData("a little early", 0, 40, 8, false)]
    public void Reports_are_cut_to_what_is_possible(string what, int? more, int hearts, int served, bool isCut)
    {
        var play = new LevelPlay { Level = TestClient.Level(1), StartedAt = Start, Parties = MakeParties(1, PlayId) };
        var honest = PlayedShift.Of(play.Parties, 8);
        // Adds a low index that may repeat a served party, one far too high and a negative one.
        // The expected result still counts 8 served.
        int[] strange = [.. honest.ServedPartyIndexes, 0, 99, -1];
        var last = play.Parties.Length - 1;
        // Seconds is the time that passes on the server's clock, apart from the PlayTime that the
        // report claims. If either is too short, as in 30 claimed with 61 passed or the reverse,
        // nothing is paid; 58 for both is still accepted.
        var (report, seconds) = what switch
        {
            "too much of everything" => (honest with { Coins = long.MaxValue, Hearts = [new(1, 99)], Served = 50 }, 61),
            "less than nothing" => (honest with { Coins = -5, Hearts = [new(1, -5)], Served = long.MinValue }, 61),
            "parties that never were" => (honest with { ServedPartyIndexes = strange }, 61),
            "nobody served" => (honest with { ServedPartyIndexes = [] }, 61),
            "over before its time" => (honest with { PlayTime = 30 }, 61),
            "over before its time, and said to be long" => (honest, 30),
            "over before its time, and all guests said to be gone" =>
                (honest with { PlayTime = 30, Appeared = last }, 30),
            "over before its time, with more guests than there are" =>
                (honest with { PlayTime = 1, Appeared = 1_000_000_000, ServedPartyIndexes = [] }, 1),
            "over before it began, when all guests are gone" =>
                (honest with { PlayTime = -1000, Appeared = last }, 600),
            "a little early" => (honest with { PlayTime = 58 }, 58),
            _ => (honest, 61),
        };

        var result = new ReportCheck(Rules, play, report).Run(Start + seconds * 1000);

        // The addition binds more tightly than ??, so a null in more makes the whole sum null and
        // the expected coins 0. Too much of everything is cut to 48 above the honest coins, 8
        // parties times a tolerance of 6.
        Assert.Equal((honest.Coins + more ?? 0, hearts, served), (result.Coins, result.Hearts, result.Served));
        Assert.Equal(isCut, result.Corrections.Length > 0);
    }

    [Fact]
    public void Who_lays_a_rare_posy_on_each_table_is_believed()
    {
        var level = new LevelPath(1, 4, 2);
        // Supplies are at level 3 here and loot is off, so nothing but the posies adds to the
        // honest report.
        var parties = new PartyMaker(
            Rules, level, ChapterOf(level), static _ => 3, static guest => guest, hasLoot: false, PlayId).Make();
        var play = new LevelPlay { Level = level, StartedAt = Start, Parties = parties };
        var posy = Rules.Get<PartyTable>().Supplies.Single(static supply => supply.Id == 113).Levels[^1];
        var honest = PlayedShift.Of(parties, 8, seconds: 100);
        var first = honest.Hearts[0];
        // Hearts are kept per character, so only the visits of this guest among the eight served
        // parties count. With two visits and three posies each, InstantHearts is added six times.
        var came = parties.Take(8).Count(party => party.Has(first.Id));
        var hearts = first with { Quantity = first.Quantity + came * 3 * posy.InstantHearts };
        // Coins come from all eight parties, which makes 8 * 3 = 24 times InstantCoins.
        var report = honest with
        {
            Coins = honest.Coins + 8 * 3 * posy.InstantCoins, Hearts = [hearts, .. honest.Hearts[1..]],
        };

        Assert.Empty(new ReportCheck(Rules, play, report).Run(Start + 101_000).Corrections);
    }

    [Fact]
    public void Stars_are_won_once_and_the_first_one_opens_the_next_level()
    {
        // Saved first because each shift below begins a new turn from the save, as separate calls
        // would.
        m_Turns.Save(m_Turns.BeginAsNewPlayer());
        // One coin below the first target wins nothing, and the exact target wins star 1 and opens
        // level 2. Repeating it grants nothing new, the third target adds the two missing stars,
        // and a shift with 0 coins takes none away.
        var targets = Array.ConvertAll(s_Levels[0].WinConditions, condition => condition.Target);

        (int Coins, int[] Stars, int NewStars, int OpenLevels)[] shifts =
        [
            (targets[0] - 1, [], 0, 1),
            (targets[0], [1], 1, 2),
            (targets[0], [1], 0, 2),
            (targets[2], [1, 2, 3], 2, 2),
            (0, [1, 2, 3], 0, 2),
        ];
        foreach (var (coins, stars, newStars, openLevels) in shifts)
        {
            var turn = m_Turns.Begin();
            Finish(turn, TestClient.Level(1), coins);
            // Granted is read for this turn alone: item 1 is the coins and item 7 the stars.
            Assert.Equal(coins, turn.Granted.Where(item => item.RefId == 1).Sum(item => item.Quantity));
            Assert.Equal(newStars, turn.Granted.Where(item => item.RefId == 7).Sum(item => item.Quantity));
            Assert.Equal(stars, turn.State<LevelState>().Find(TestClient.Level(1))!.Stars);
            Assert.Equal(openLevels, VenueProgress.Read(turn)[0].Chapters[0].FurthestLevelIdUnlocked);
            m_Turns.Save(turn);
        }
        var end = m_Turns.Begin();
        // The last shift earned 0, so the high score must have been kept from the one before.
        Assert.Equal(targets[2], end.State<LevelState>().Find(TestClient.Level(1))!.HighScore);
        Assert.Equal(3, CountCurrency(end, 7));
    }

    [Fact]
    public void Everything_can_be_opened_and_won()
    {
        var turn = m_Turns.BeginAsNewPlayer();
        var levels = Rules.Get<LevelTable>().LevelsInOrder;

        foreach (var level in levels)
        {
            // Nothing is unlocked by hand: a level must have been opened by those finished before
            // it, which makes the order of the loop essential.
            Assert.NotNull(turn.State<LevelState>().Find(level));
            Finish(turn, level, 100_000);
        }

        // Progress may also hold levels outside this list, so only those in it are counted.
        Assert.Equal(levels.Length, turn.State<LevelState>().Progress.Count(progress => levels.Contains(progress.Level)));
        Assert.Equal(levels.Length * 3, CountCurrency(turn, 7));
    }

    /// <summary>Levels of events belong to the same chapters and venues.</summary>
    [Fact]
    public void The_last_level_opens_the_next_chapter_and_the_next_venue()
    {
        using var turns = new TestTurns(MakeShort);
        var turn = turns.BeginAsNewPlayer();
        var state = turn.State<LevelState>();
        (string Level, string Next)[] ways =
            [("1-1-1", "1-2-1"), ("1-2-1", "2-1-1"), ("2-1-1", "2-1-1"), ("11-1-1", "11-1-2")];
        // The ways share one turn and build on each other. Level 2-1-1 ends the story, so nothing
        // is added after it and the last entry stays itself; venue 11 goes on within its own
        // levels.
        foreach (var (level, next) in ways)
        {
            Finish(turn, LevelPath.Parse(level), 1000);
            Assert.Equal(next, $"{state.Progress[^1].Level}");
        }
    }

    [Fact]
    public void A_restaurant_beside_the_story_is_bought_once_and_has_no_stars()
    {
        using var turns = new TestTurns(tables =>
        {
            MakeShort(tables);
            // MakeShort puts venue 11 second in the list, before venue 2.
            var bakery = tables["venues"]![1]!;
            bakery["restaurantRow"] = true;
            bakery["chapters"]![0]!["type"] = "episode";
            foreach (var level in LevelsOf(bakery))
                level!["type"] = "episode";
            // The venue may be offered only after level 1-1-1 is finished, which the checks before
            // and after Finish show.
            LevelsOf(bakery)[0]!["minVenueChapterLevel"] = JsonNode.Parse("""{"venueId":1,"chapterId":1,"levelId":1}""");
        });
        var turn = turns.BeginAsNewPlayer();
        var venue = new ItemQuantity("restaurantRowVenueUnlock", 11, 1);

        Assert.False(turn.CanOffer(venue));
        Finish(turn, TestClient.Level(1), 1000);
        Assert.True(turn.CanOffer(venue));
        turn.Grant(venue);
        Assert.False(turn.CanOffer(venue));

        Finish(turn, new(11, 1, 1), 1000);
        Assert.Equal("11-1-2", $"{turn.State<LevelState>().Progress[^1].Level}");
        var player = turn.Describe(AnswerPart.Player);
        Assert.True((bool)player["venues"]!.AsArray()[^1]!["unlockedRestaurantRowVenue"]!);
        // Both levels were finished with the same 1000 points, but only the three stars of 1-1-1
        // count.
        Assert.Equal(3, (int)player["neighborhoods"]![0]!["totalStars"]!);
    }

    [Fact]
    public void A_shift_is_paid_even_when_the_game_no_longer_has_its_level()
    {
        // Only the tables of these turns lose the level. MakeParties below still uses the shared
        // rules, which have it.
        using var turns = new TestTurns(tables => LevelsOf(tables["venues"]![0]!).RemoveAt(0));
        turns.Save(turns.BeginAsNewPlayer());
        var turn = turns.Begin();
        var play = new LevelPlay { Level = TestClient.Level(1), Parties = MakeParties(1, PlayId) };

        var report = PlayedShift.Of(play.Parties, 8);
        var result = new ReportCheck(turns.Rules, play, report).Run(now: null);
        Shifts.Finish(turn, play, result);

        Assert.Equal(ItemQuantity.Coins((int)report.Coins), play.Rewards[0]);
        Assert.NotNull(turn.State<LevelState>().Find(TestClient.Level(2)));
    }

    /// <summary>
    /// Returns the array inside the first chapter and not a copy, so adding or removing changes the
    /// tables themselves.
    /// </summary>
    private static JsonArray LevelsOf(JsonNode venue) => venue["chapters"]![0]!["levels"]!.AsArray();

    /// <summary>
    /// Reduces the tables to two chapters of the first venue, venue 2, and venue 11, which is not part of the story.
    /// </summary>
    private static void MakeShort(JsonObject tables)
    {
        // Without members With makes a plain copy. Copies are needed throughout because a JsonNode
        // can have only one parent.
        var diner = With(tables["venues"]![0]!);
        diner["chapters"] = new JsonArray(diner["chapters"]![0]!.DeepClone());
        LevelsOf(diner).RemoveRange(1, s_Levels.Length - 1);
        // Has to come before the second chapter is added to the diner, so that venues 2 and 11 are
        // left with one chapter each.
        var (pizzeria, bakery) = (With(diner, "id", 2), With(diner, "id", 11));
        LevelsOf(bakery).Add(With(LevelsOf(bakery)[0]!, "id", 2));
        var chapter = With(diner["chapters"]![0]!, "id", 2);
        chapter["levels"]!.AsArray().Add(With(chapter["levels"]![0]!, "type", "vip", "id", 101));
        diner["chapters"]!.AsArray().Add(chapter);
        // Venue 11 stands between 1 and 2 so that the story has to step over it.
        tables["venues"] = new JsonArray(diner, bakery, pizzeria);
    }

    /// <summary>
    /// Takes names and values in turn, as in With(diner, "id", 2), and leaves the given row
    /// unchanged; a name without a value throws.
    /// </summary>
    private static JsonNode With(JsonNode row, params ReadOnlySpan<object> members)
    {
        var changed = row.DeepClone();
        for (var i = 0; i < members.Length; i += 2)
            changed[(string)members[i]] = JsonValue.Create(members[i + 1]);
        return changed;
    }

    /// <summary>
    /// Single throws if the currency is missing or listed twice, so a missing entry fails the test
    /// and does not count as 0.
    /// </summary>
    private static int CountCurrency(Turn turn, int id) => turn.State<InventoryState>().Items
        .Single(item => item.Type == "currency" && item.RefId == id).Quantity;

    private static Party[] MakeParties(int level, string playId) => MakeParties(TestClient.Level(level), playId);

    private static Party[] MakeParties(LevelPath level, string playId) =>
        new PartyMaker(
            Rules, level, ChapterOf(level), levelOfSupply: _ => 1, static guest => guest, hasLoot: true, playId).Make();

    private static ChapterRules ChapterOf(LevelPath level) => Rules.Get<LevelTable>().FindChapter(level)!;

    /// <summary>
    /// Goes around ReportCheck and gives the same number for the first three values of the result,
    /// so no report or parties are needed.
    /// </summary>
    private static void Finish(Turn turn, LevelPath level, int points) =>
        Shifts.Finish(turn, new LevelPlay { Level = level }, new LevelResult(points, points, points, [], []));
}
