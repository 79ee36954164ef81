/*
 * Checks that lost answers, repeated reports and refused calls neither charge nor pay a player
 * wrongly. The tests rely on the difference between two ways to call: Send leaves the client as if
 * it had not heard the answer, while Ask takes the answer in and goes on from there. Sending the
 * same signed request again is a retry; writing a new one with equal parameters is another call.
 * The clock moves only when a test moves it, so shifts are given their length by hand.
 */
using System.Net;
using System.Text.Json.Nodes;

namespace Marrowick.Server.Tests;

/// <summary>Tests sequences of calls as the game sends them.</summary>
public sealed class CallTests : ServerTest
{
    [Fact]
    public async Task A_call_whose_answer_was_lost_is_neither_charged_nor_paid_again()
    {
        var client = await LogIn();

        var start = await AskTwice(client, client.Write("game/venue/level/start", new { Level = TestClient.Level(1) }));
        Clock.Advance(61);
        var end = await AskTwice(client, client.WriteReport(start, PlayedShift.Of(start, 9)));
        await AskTwice(client, client.Write("game/store/purchase", new { StorePackageId = 3101 }));

        var player = await client.LogIn();
        // Each call was sent three times but counts once: 100 coins, the score of one shift and
        // 300 from one purchase. A repeated purchase would add another 300.
        Assert.Equal(100 + (int)end["score"]! + 300, Currency(player, 1));
        Assert.Equal(25, Currency(player, 2));
        Assert.Equal(3, Currency(player, 7));
        Assert.Equal(1, (int)player["venues"]![0]!["chapters"]![0]!["levels"]![0]!["attempts"]!);
    }

    /// <summary>Two calls with equal parameters look alike if the answer in between was lost.</summary>
    [Fact]
    public async Task Another_call_never_gets_the_answer_of_a_lost_one()
    {
        var client = await LogIn();
        // This answer is never taken in. The next question must get its own answer, with rewards,
        // and not the stored one.
        await client.Send(client.WriteQuestion("game/player/pushtoken/update"));
        Assert.NotNull((await client.Ask(client.WriteQuestion()))["rewards"]);

        var (_, old) = await client.Send(client.Write("game/timesync", new { Language = "en" }));
        Clock.Advance(40);
        var now = await client.Ask("game/timesync", new { Language = "en" });
        // The time is 40 seconds later, which proves that the answer was made anew and not
        // replayed.
        Assert.Equal(40_000, (long)now["serverTime"]! - (long)JsonNode.Parse(old)!["serverTime"]!);
        await client.Ask(client.WriteQuestion());
    }

    [Fact]
    public async Task A_start_that_the_game_has_not_heard_of_costs_nothing_and_pays_nothing()
    {
        var client = await LogIn();
        var (_, lost) = await client.Send(client.Write("game/venue/level/start", new { Level = TestClient.Level(1) }));
        // Going on without the answer of the start makes the server drop that shift. The energy of
        // 25 below is what a single start leaves, so the lost one took nothing.
        await client.Ask("game/timesync", new { Language = "en" });
        await client.Ask(client.WriteQuestion());
        Assert.Equal(25, (double)(await client.Start(1))["energy"]!["energy"]!);

        Clock.Advance(61);
        var unheard = JsonNode.Parse(lost)!.AsObject();
        var end = await client.Ask(client.WriteReport(unheard, PlayedShift.Of(unheard, 9)));
        Assert.Empty(end["rewards"]!.AsArray());
        Assert.Equal(0, (int)end["attempts"]!);
    }

    [Fact]
    public async Task A_shift_is_paid_once_however_often_it_is_reported()
    {
        var client = await LogIn();
        var start = await client.Start(1);
        Clock.Advance(61);
        var report = PlayedShift.Of(start, 9);
        var end = await client.Ask(client.WriteReport(start, report));
        // Reporting again straight away gets the same list of rewards, in case the first answer
        // was lost. After the login below, the list is empty, yet the progress is still told.
        var unheard = await client.Ask(client.WriteReport(start, report));
        Assert.Equal(end["rewards"]!.ToJsonString(), unheard["rewards"]!.ToJsonString());
        var before = await client.LogIn();

        var again = await client.Ask(client.WriteReport(start, report));

        Assert.Empty(again["rewards"]!.AsArray());
        Assert.Equal(2, (int)again["venueChapterProgress"]![0]!["furthestLevelIdUnlocked"]!);
        // The whole player is compared as text, so a change to any value in the login's answer
        // would show.
        Assert.Equal(before.ToJsonString(), (await client.LogIn()).ToJsonString());
    }

    [Fact]
    public async Task A_shift_that_was_left_pays_nothing_whatever_is_reported()
    {
        var client = await LogIn();
        var start = await client.Start(1);
        Clock.Advance(61);
        var report = PlayedShift.Of(start, 9);

        // The first quit settles the shift. Neither another quit nor a finish with a winning
        // report can turn it into a win or count a second attempt.
        foreach (var how in new[] { "quit", "quit", "finish" })
        {
            var request = client.WriteReport(start, report) with { Path = $"game/venue/level/{how}" };
            var end = await client.Ask(request);
            Assert.Empty(end["rewards"]!.AsArray());
            Assert.Empty(end["winConditionsMet"]!.AsArray());
            Assert.Equal(1, (int)end["attempts"]!);
        }
    }

    /// <summary>The report of a win may arrive after the next start if the first report was lost.</summary>
    [Fact]
    public async Task A_won_shift_counts_even_after_another_one_was_started()
    {
        var client = await LogIn();
        var won = await client.Start(1);
        Clock.Advance(61);
        // The first shift must stay open beside the new one, or its late report would find nothing
        // to pay.
        await client.Start(1);

        var late = await client.Ask(client.WriteReport(won, PlayedShift.Of(won, 9)));

        Assert.Equal([1, 2, 3], late["winConditionsMet"]!.AsArray().Select(star => (int)star!));
        Assert.Equal(1, (int)late["attempts"]!);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(30, false)]
    [InlineData(0, true)]
    public async Task A_shift_is_as_long_as_ever_when_the_clock_is_put_back_meanwhile(int secondsFast, bool restarts)
    {
        var client = await LogIn();
        Clock.Date += TimeSpan.FromSeconds(secondsFast);
        var start = await client.Start(1);
        Clock.Advance(61);
        // By the date alone the shift would have lasted 61 - 30 = 31 seconds. All three stars and
        // an empty log show that the full 61 seconds were credited, even across a restart.
        Clock.Date -= TimeSpan.FromSeconds(30);
        if (restarts)
            Restart();

        var end = await client.Ask(client.WriteReport(start, PlayedShift.Of(start, 9)));

        Assert.Equal(3, end["winConditionsMet"]!.AsArray().Count);
        Assert.Empty(Log.Lines);
    }

    [Fact]
    public async Task A_refused_call_changes_nothing_and_the_next_one_is_answered()
    {
        var client = await LogIn();
        // Level 2 is still locked for a new player. The refusal must not disturb the client's
        // sequence of calls, so the start after it succeeds and is charged as usual.
        var locked = client.Write("game/venue/level/start", new { Level = TestClient.Level(2) });

        Assert.Equal(HttpStatusCode.BadRequest, (await client.Send(locked)).Status);

        Assert.Equal(25, (double)(await client.Start(1))["energy"]!["energy"]!);
    }

    [Fact]
    public async Task Players_can_neither_read_nor_change_each_other()
    {
        var (one, other) = (await LogIn(), await LogIn());
        var start = await one.Start(1);
        Clock.Advance(61);

        var stolen = other.WriteReport(start, PlayedShift.Of(start, 9));
        Assert.Equal(HttpStatusCode.BadRequest, (await other.Send(stolen)).Status);
        // Only the id is exchanged while the rest of the client's security data stays its own, so
        // the server answers 401 and not 400.
        other.Security["playerId"] = one.PlayerId;
        Assert.Equal(HttpStatusCode.Unauthorized, (await other.Send(other.WriteQuestion())).Status);

        // The failed attempt of the other player must not have used up the shift: its owner is
        // still paid.
        Assert.NotEmpty((await one.Ask(one.WriteReport(start, PlayedShift.Of(start, 9))))["rewards"]!.AsArray());
    }

    [Fact]
    public async Task Whoever_comes_with_an_id_that_nobody_knows_keeps_it()
    {
        var player = await Connect("an-id-of-old").LogIn();

        Assert.Equal("an-id-of-old", (string)player["id"]!);
    }

    private static int Currency(JsonObject player, int id) => (int)player["inventory"]!.AsArray()
        .Single(line => (string)line!["type"]! == "currency" && (int)line["refId"]! == id)!["quantity"]!;

    /// <summary>Sends the call twice, and restarts the server in between.</summary>
    private async Task<JsonObject> AskTwice(TestClient client, SignedRequest request)
    {
        var (_, lost) = await client.Send(request);
        Restart();
        // The restart in between means the answer has to be stored, not just remembered. It must
        // come back as exactly the same text.
        Assert.Equal(lost, (await client.Send(request)).Text);
        return await client.Ask(request);
    }
}
