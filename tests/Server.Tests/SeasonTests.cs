/*
 * Checks how the server reckons time for a player: new seasons, the settling of ended runs, daily
 * news, and a machine clock that jumps. Each test moves the shared Clock, sometimes inside Restart
 * as if the game had been closed meanwhile, and then compares what the server answers. Steps build
 * on one another, so the order of moves and questions within a test matters.
 */
using System.Net;
using System.Text.Json.Nodes;

namespace Marrowick.Server.Tests;

/// <summary>Tests the passing of time for a player, even with a wrong clock.</summary>
public sealed class SeasonTests : ServerTest
{
    /// <summary>
    /// In seconds, the unit of Clock.Advance; changes made through Clock.Date use a TimeSpan or a
    /// date instead.
    /// </summary>
    private const double Day = 24 * 60 * 60;

    /// <summary>Last day of a season; the next day is a Monday.</summary>
    private static readonly DateTimeOffset s_LastDay = new(2026, 6, 28, 12, 0, 0, TimeSpan.Zero);

    [Fact]
    public async Task A_new_season_begins_with_a_new_start_of_the_game_but_never_during_a_shift()
    {
        Clock.Advance((s_LastDay - Clock.Date).TotalSeconds);
        var client = await LogIn();
        var before = await Overrides(client);
        var start = await client.Start(1);
        // From noon on Sunday 28 June to noon on Monday 29 June, so the season ends while the
        // shift is still unreported.
        Clock.Advance(Day);

        var end = await client.Ask(client.WriteReport(start, PlayedShift.Of(start, 9)));
        Assert.NotEmpty(end["rewards"]!.AsArray());
        // Asked twice, because the first refusal must not itself bring in the new season; only the
        // login inside Overrides does.
        Assert.Equal(HttpStatusCode.PreconditionFailed, (await client.Send(client.WriteQuestion())).Status);
        Assert.Equal(HttpStatusCode.PreconditionFailed, (await client.Send(client.WriteQuestion())).Status);

        var after = await Overrides(client);
        Assert.Equal(HttpStatusCode.OK, (await client.Send(client.WriteQuestion())).Status);
        Assert.Equal(DateOf(before, "5001", "endDate"), DateOf(after, "5001", "startDate"));
    }

    [Fact]
    public async Task Runs_are_settled_once_and_in_the_order_of_their_ends()
    {
        var client = await LogIn();
        await client.Ask(client.Write("test/join"));
        Clock.Advance(6 * Day);
        Assert.Equal("map event over", await Closed(client));
        Clock.Advance(60 * Day);
        await client.LogIn();
        Assert.Equal("map event over, weekly offers over, map event forgotten", await Closed(client));
        Clock.Advance(7 * Day);
        // The same text as before: a further week must not settle anything a second time.
        Assert.Equal("map event over, weekly offers over, map event forgotten", await Closed(client));
    }

    [Fact]
    public async Task News_announce_the_fish_van_and_its_prize_on_the_day_before_and_not_while_they_are_on()
    {
        Options = Options with { Player = "all" };
        Restart();
        var client = await LogIn();

        // A Monday; the van comes on Tuesdays, the prize on Fridays.
        Assert.Equal(["cooking:title: "], await News());
        Clock.Advance(Day);
        Assert.Empty(await News());
        // Monday, Tuesday, now Thursday: the day before the prize.
        Clock.Advance(2 * Day);
        Assert.StartsWith("mapitem:statue:golden_fish: marrowick://play?venue=10", Assert.Single(await News()));
        Clock.Advance(Day);
        Assert.Empty(await News());

        async Task<string[]> News() =>
        [
            .. from card in (await client.Ask("game/announcements", new { Location = "quest" }))["announcements"]!.AsArray()
               select $"{card["locIdTitle"]}: {card["deepLink"]}",
        ];
    }

    [Fact]
    public async Task Time_goes_on_when_the_machine_is_set_back_and_is_right_again_when_the_machine_is()
    {
        var time = await Time();
        var date = Clock.Date;

        // The player moves the clock a year ahead, and back again.
        Restart(() => Clock.Advance(365 * Day));
        Assert.Equal(time += Milliseconds(365), await Time());
        // The machine falls back 365 days, yet the server's time must stand where it was, neither
        // falling nor adding the year again.
        Restart(() => Clock.Date = date);
        Assert.Equal(time, await Time());
        Clock.Advance(Day);
        Assert.Equal(time += Milliseconds(1), await Time());
        Restart(() => Clock.Advance(Day));
        Assert.Equal(time += Milliseconds(1), await Time());

        // By now the server is at day 367 (365 + 1 + 1) and the machine at day 2. Day 400 lies
        // beyond both, so the server must follow the machine again.
        Clock.Date = date.AddDays(400);
        Assert.Equal(Clock.Date.ToUnixTimeMilliseconds(), await Time());
    }

    [Fact]
    public async Task A_clock_that_is_put_right_does_not_carry_the_date_forward()
    {
        var date = await Time();
        // The machine goes to +1, 0, -24 and 0 hours. The server keeps the highest, +1 hour, on
        // every pass.
        foreach (var hours in new[] { 1, -1, -24, 24 })
        {
            Clock.Date += TimeSpan.FromHours(hours);
            Assert.Equal(date + Milliseconds(1) / 24, await Time());
        }

        // The clock was reset by an empty battery, and corrected while the game was closed.
        Restart(() => Clock.Date -= TimeSpan.FromDays(7 * 365));
        _ = await Time();
        // 2,555 days back and 2,556 forward leave one day, and only that day may count.
        Restart(() => Clock.Date += TimeSpan.FromDays(7 * 365 + 1));
        Assert.Equal(date + Milliseconds(1), await Time());

        // The machine was in sleep mode, during which its timer stands still.
        Clock.Date += TimeSpan.FromDays(1);
        Assert.Equal(date + Milliseconds(2), await Time());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_start_with_a_date_long_ago_leaves_no_trace(bool restarts)
    {
        _ = await Time();
        var date = Clock.Date;
        Restart(() => Clock.Date = new DateTimeOffset(1970, 1, 1, 0, 0, 0, TimeSpan.Zero));
        _ = await Time();

        Clock.Advance(60);
        if (restarts)
            Restart();
        Clock.Date = date.AddMinutes(1);

        Assert.Equal(Clock.Date.ToUnixTimeMilliseconds(), await Time());
    }

    private static long Milliseconds(int days) => days * Calendar.MillisecondsPerDay;

    /// <summary>
    /// Single fails the test if the tag is missing or listed twice.
    /// </summary>
    private static long DateOf(JsonNode overrides, string tag, string date) =>
        (long)overrides["tags"]!.AsArray().Single(row => (string)row!["id"]! == tag)![date]!;

    private static async Task<JsonNode> Overrides(TestClient client) =>
        (await client.Ask("game/player/login", new { client.PlayerId }))["overrides"]!;

    private static async Task<string> Closed(TestClient client) =>
        (string)(await client.Ask(client.Write("test/closed")))["closed"]!;

    /// <summary>
    /// Connects anew for each question, so it can also be asked after a Restart; the answer is in
    /// Unix milliseconds.
    /// </summary>
    private async Task<long> Time()
    {
        var client = Connect();
        return (long)(await client.Ask(client.Write("game/timesync", new { Language = "en" })))["serverTime"]!;
    }
}
