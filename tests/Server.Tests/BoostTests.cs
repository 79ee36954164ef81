/*
 * Plays levels over the server's calls and checks which boosts are offered, what a shift consumes,
 * what continuing costs and how long totems last. Prepare restarts the server with a chosen
 * prepared player and logs in; Start and Continue then send the calls, and Items turns the JSON
 * lines of an answer into tuples that can be compared. Count and Energy log in again, so they read
 * what the server holds and not what an earlier answer claimed. Two tests work on turns directly
 * instead, to reach rules and state that no answer shows.
 */
using System.Text.Json.Nodes;

namespace Marrowick.Server.Tests;

/// <summary>Tests boosts, totems and continuing a level, called as by the game.</summary>
public sealed class BoostTests : ServerTest
{
    private const int Coffee = 101;

    [Theory]
    [InlineData("1-1-5", 5, new int[0])]
    [InlineData("1-1-6", 6, new[] { 2001, 2002 })]
    // Levels before a boost's first level do not offer it.
    [InlineData("first", 5, new int[0])]
    [InlineData("first", 9, new[] { 2001, 2002, 2004 })]
    public async Task A_level_offers_the_boosts_that_are_open(string player, int level, int[] packages)
    {
        var client = await Prepare(player);

        var answer = await client.Ask("game/venue/level/init", new { Level = TestClient.Level(level) });

        Assert.Equal(packages, answer["storePackages"]!.AsArray().Select(package => (int)package!["id"]!));
    }

    /// <summary>
    /// Level 1 and level 7 of the same chapter are asked for by the same player, so the level alone
    /// decides whether package 2007 is offered.
    /// </summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(7, true)]
    public async Task The_bakery_offers_a_mitt_once_it_has_an_oven(int level, bool isOffered)
    {
        var client = await Prepare("all");

        var answer = await client.Ask("game/venue/level/init", new { Level = new LevelPath(11, 1, level) });

        Assert.Equal(isOffered, answer["storePackages"]!.AsArray().Any(package => (int)package!["id"]! == 2007));
    }

    [Fact]
    public async Task A_mitt_takes_no_other_boost_away()
    {
        var client = await Prepare("all");

        var answer = await client.Ask("game/venue/level/init", new { Level = new LevelPath(2, 1, 8) });

        Assert.Equal(
            [2001, 2002, 2003, 2007], answer["storePackages"]!.AsArray().Select(package => (int)package!["id"]!).Take(4));
    }

    /// <summary>Compares what is sold with the buttons of each restaurant level. Quick play has all buttons of the chapter.</summary>
    [Fact]
    public void Each_button_of_a_shift_has_a_boost_that_helps_there()
    {
        using var turns = new TestTurns(player: "all");
        var turn = turns.BeginAsNewPlayer();
        // Reads the stations from the rules file itself and keeps those whose text id begins with
        // "boost:". Sold builds ids of the same form, such as "boost:4:name", so both sides can be
        // compared as text.
        var stations = JsonNode
            .Parse(File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "content", "server", "rules.json")))!["stations"]!
            .AsArray()
            .Where(static station => ((string)station!["locIdName"]!).StartsWith("boost:", StringComparison.Ordinal))
            .ToDictionary(static station => (int)station!["id"]!, static station => station!);
        var levels = turn.Rules.Get<LevelTable>();
        foreach (var level in levels.LevelsInOrder.Concat(levels.BoughtLevels))
        {
            var buttons = levels.FindChapter(level)!.StationIds.Where(stations.ContainsKey).Select(id => stations[id]).ToArray();
            // A button is open if its first unlock point is not after this level. Tuples compare
            // the chapter first and then the level: a button from (1, 6) is open at (1, 6) and (2,
            // 1), but not at (1, 5).
            var open = Array.FindAll(buttons, button =>
                ((int)button["levels"]![0]!["unlockChapterId"]!, (int)button["levels"]![0]!["unlockLevelId"]!)
                    .CompareTo((level.ChapterId, level.LevelId)) <= 0);
            // The level is part of both tuples only so that a failure tells where it happened.
            // Both lists are sorted, so the order of the buttons does not matter.
            Assert.Equal((level, Sold(level, isInfinite: false)), (level, Names(open)));
            if (levels.FindLevel(level)!.InfiniteEligible)
                Assert.Equal((level, Sold(level, isInfinite: true)), (level, Names(buttons)));
        }

        string Sold(LevelPath level, bool isInfinite) => string.Join(
            ' ', Boosts.FindForShift(turn, level, isInfinite).Select(static boost => $"boost:{boost.Id}:name").Order());

        static string Names(JsonNode[] buttons) =>
            string.Join(' ', buttons.Select(static button => (string)button["locIdName"]!).Order());
    }

    [Fact]
    public async Task The_start_takes_the_boosts_that_it_can_and_gives_them_back_when_nobody_hears_of_it()
    {
        var client = await Prepare("1-1-7");
        // Must be read before the start. Putting it back later makes the client go on as if the
        // answer had never reached it.
        var before = client.Security;

        // The player lacks boost 9, and boost 4 is used during a shift.
        var start = await Start(client, 6, 1, 1, 2, 4, 9);

        // Boosts that cannot be used are left out and not charged, and the start is not refused
        // because of them.
        Assert.Equal([1, 2], start["activeBoosts"]!.AsArray().Select(id => (int)id!));
        Assert.Equal([("boost", 1, 1), ("boost", 2, 1)], Items(start["costs"]));
        Assert.All(start["parties"]!.AsArray(), party => Assert.All(party!["orders"]!.AsArray(), order =>
            Assert.Equal(
                (0, 1500),
                ((int)order!["orderDelayInMilliseconds"]!, (int)order["processingTimeInMilliseconds"]!))));
        client.Security = before;
        // This next call, made without knowledge of the start, is what undoes it. The player has
        // both boosts twice again and the full 30 energy.
        await client.Ask(client.WriteQuestion());
        Assert.Equal(
            (2, 2, 30),
            (await Count(client, "boost", 1), await Count(client, "boost", 2), await Energy(client)));
    }

    [Theory]
    [InlineData("finish")]
    [InlineData("quit")]
    public async Task What_a_shift_buys_and_uses_is_paid_with_its_report_and_only_as_far_as_it_can_be(string end)
    {
        var client = await Prepare("1-1-9");
        var start = await Start(client, 9);
        Clock.Advance(180);
        var report = PlayedShift.Of(start, 4, 170) with
        {
            // The player has two of boost 4 and buys two more. Boost 1 is not sold during a shift, and boost 99 does
            // not exist.
            Purchases = [2004, 2001, 2004, 4711],
            Boosts = [new(4, 3), new(99, 9), new(1, -5)],
        };

        var answer = await client.Ask(
            $"game/venue/level/{end}", new { LevelInstanceId = (string)start["levelInstanceId"]!, Stats = report });

        // Purchases and uses are set off against each other: 3 used less 2 bought costs one boost,
        // and two packages cost 4 of currency 2. The player keeps 2 + 2 - 3 = 1. The use of -5
        // adds nothing, so boost 1 stays at 2.
        Assert.Equal([("boost", 4, 1), ("currency", 2, 4)], Items(answer["costs"]).Order());
        Assert.Equal((1, 2), (await Count(client, "boost", 4), await Count(client, "boost", 1)));
        // The shift is settled by its first report, whichever way it ended, so a second one costs
        // nothing more.
        var again = await client.Ask(
            "game/venue/level/quit", new { LevelInstanceId = (string)start["levelInstanceId"]!, Stats = report });
        Assert.Equal(1, await Count(client, "boost", 4));
        Assert.Empty(again["costs"]!.AsArray());
    }

    /// <summary>
    /// Every number in the report is far beyond what a shift can give. The answer still succeeds,
    /// but pays at most 2000 coins for the claimed 99,999 and leaves a single log line.
    /// </summary>
    [Fact]
    public async Task A_forged_report_is_cut_and_no_balance_falls_below_zero()
    {
        var client = await Prepare("first");
        var start = await Start(client, 10);
        Clock.Advance(180);
        var report = PlayedShift.Of(start, 4, 170) with
        {
            Coins = 99_999,
            Boosts = [new(4, 9)],
            Purchases = [.. Enumerable.Repeat(2004, 1000)],
            ColorMatchedCustomersServed = 1000,
            FastServiceBonusEarned = 1000,
            Chains = [1000],
            BriskoModeTriggered = 1000,
            SuppliesServed = new() { [Coffee] = 1000, [4711] = 1 },
            StationsUsed = new() { [10] = 5, [4711] = 1 },
        };

        var end = await client.Ask(client.WriteReport(start, report));

        Assert.InRange(Items(end["rewards"]).Single(item => item is ("currency", 1, _)).Quantity, 1, 2000);
        Assert.Contains("coins 99999", Assert.Single(Log.Lines));
        // A thousand purchases and nine uses of a boost may take what the player has, but no line
        // of the inventory may go below zero.
        Assert.All(
            (await client.LogIn())["inventory"]!.AsArray(), line => Assert.True((int)line!["quantity"]! >= 0, $"{line}"));
    }

    [Fact]
    public async Task A_level_goes_on_for_two_tickets_or_money_but_only_twice()
    {
        var client = await Prepare("1-1-10");
        Assert.Equal(2, await Count(client, "levelContinue", 0));
        // The first play uses up both tickets, so the second has to pay 5 and then 8 of currency
        // 2. The price in money is quoted in either case, and after the first continue it is
        // already that of the second.
        for (var play = 0; play < 2; play++)
        {
            // Twice with tickets, then without.
            var start = await Start(client, 9);
            var id = (string)start["levelInstanceId"]!;
            Assert.Equal([("currency", 2, 5)], Items(start["payToContinueCost"]));
            var first = await Continue(client, id);
            var second = await Continue(client, id);

            Assert.Equal([("currency", 2, 8)], Items(first["payToContinueCost"]));
            Assert.Equal(
                play == 0
                    ? [("levelContinue", 0, 1), ("levelContinue", 0, 1)]
                    : [("currency", 2, 5), ("currency", 2, 8)],
                Items(first["costs"]).Concat(Items(second["costs"])));
            Assert.False((bool)second["continueAvailable"]!);
            var old = start["parties"]!.AsArray().Select(party => (int)party!["id"]!);
            var added = first["parties"]!.AsArray().Concat(second["parties"]!.AsArray()).ToArray();
            // Except also drops duplicates, so 6 counts distinct ids: the guests added by the two
            // continues clash neither with those of the start nor with each other.
            Assert.Equal(6, added.Select(party => (int)party!["id"]!).Except(old).Count());
            Assert.All(added, party => Assert.Empty(party!["loot"]!.AsArray()));
            // Ask throws when the server refuses, here the third continue of one shift.
            await Assert.ThrowsAsync<HttpRequestException>(() => Continue(client, id));
        }
    }

    [Fact]
    public async Task A_continue_that_nobody_hears_of_costs_nothing()
    {
        var client = await Prepare("1-1-10");
        var id = (string)(await Start(client, 10))["levelInstanceId"]!;
        var before = client.Security;
        await Continue(client, id);
        client.Security = before;

        // The lost continue is taken back before this one is counted. Otherwise this would be the
        // second of the shift, and both tickets would be gone instead of one.
        var answer = await Continue(client, id);

        Assert.Equal([("levelContinue", 0, 1)], Items(answer["costs"]));
        Assert.Equal([("currency", 2, 8)], Items(answer["payToContinueCost"]));
        Assert.Equal(1, await Count(client, "levelContinue", 0));
    }

    [Fact]
    public async Task Free_shifts_cost_no_energy_for_half_an_hour()
    {
        var client = await Prepare("1-1-10");
        var start = await Start(client, 10);
        Clock.Advance(180);
        var report = PlayedShift.Of(start, 60, 170);

        var end = await client.Ask(client.WriteReport(start, report));

        var totem = Assert.Single(end["activeTotems"]!.AsArray())!;
        Assert.Equal("freePlay", (string)totem["type"]!);
        var energy = await Energy(client);
        await Start(client, 10);
        Assert.True(await Energy(client) >= energy);
        // The free time must outlive a restart. The client has to log in again under the same id
        // to remain the same player.
        Restart();
        client = await LogIn(client.PlayerId);
        await Start(client, 10);
        Assert.True(await Energy(client) >= energy);
        // 1860 seconds are 31 minutes, just past the half hour. The energy is read again after the
        // jump, so that the difference of 5 is the price of the start alone.
        Clock.Advance(1860);
        energy = await Energy(client);
        await Start(client, 10);
        Assert.Equal(energy - 5, await Energy(client));
    }

    [Fact]
    public void A_totem_that_runs_already_goes_on_for_longer()
    {
        using var turns = new TestTurns();
        var turn = turns.BeginAsNewPlayer();

        turn.Grant(Rewards.ById(2011), Rewards.ById(2015), Rewards.ById(2013));

        // Three rewards leave two entries, because those of the same type share one whose time is
        // added up. Times are in milliseconds, so dividing by 60,000 gives minutes.
        Assert.Equal(
            [("freePlay", 45), ("frenzyUp", 30)],
            turn.State<TotemState>().Active.Select(totem => (totem.Type, (int)(totem.Expires - turn.Now) / 60_000)));
    }

    [Fact]
    public async Task Who_tries_three_times_in_vain_gets_help_until_he_wins_a_star()
    {
        var client = await Prepare("1-1-4");
        // Starting is enough to count as a try: none of these three shifts is ever reported. Help
        // comes with the fourth start and ends once that shift is won.
        for (var attempt = 0; attempt < 3; attempt++)
            Assert.False(IsHelped(await Start(client, 4)));

        var start = await Start(client, 4);

        Assert.True(IsHelped(start));
        Assert.Equal(1.15, (double)start["levelDifficultyModifiers"]!["levelTimerMultiplier"]!);
        Clock.Advance(180);
        await client.Ask(client.WriteReport(start, PlayedShift.Of(start, 60, 170)));
        Assert.False(IsHelped(await Start(client, 4)));

        static bool IsHelped(JsonObject start) =>
            (bool)start["levelDifficultyModifiers"]!["singleLevelCasualPlayer"]!;
    }

    private static (string Type, int Id, int Quantity)[] Items(JsonNode? lines) =>
    [
        .. lines!.AsArray().Select(line => ((string)line!["type"]!, (int)line["refId"]!, (int)line["quantity"]!)),
    ];

    private static Task<JsonObject> Start(TestClient client, int level, params int[] boosts) =>
        client.Ask("game/venue/level/start", new { Level = TestClient.Level(level), ConsumeBoosts = boosts });

    private static Task<JsonObject> Continue(TestClient client, string play) =>
        client.Ask("game/venue/level/continue", new { LevelInstanceId = play, Purchase = true });

    /// <summary>
    /// Adds up the matching lines, so an item that is missing from the inventory counts as 0.
    /// </summary>
    private static async Task<int> Count(TestClient client, string type, int id) =>
        Items((await client.LogIn())["inventory"]).Where(item => item.Type == type && item.Id == id)
            .Sum(item => item.Quantity);

    private static async Task<double> Energy(TestClient client) =>
        (double)(await client.LogIn())["energy"]!["energy"]!;

    private async Task<TestClient> Prepare(string player)
    {
        // The restart has to come before the login, since the server must run with the new options
        // when the player arrives.
        Options = Options with { Player = player };
        Restart();
        return await LogIn();
    }
}
