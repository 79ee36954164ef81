/*
 * Tests how features plug into the server, with postcards as the example: a feature brings its own
 * calls, state, news and rewards, and is found by being in the assembly. Some tests talk to a
 * running server through a client, others use Features or TestTurns directly to check the order of
 * listeners and the reading of old states.
 */
using System.Net;

namespace Marrowick.Server.Tests;

/// <summary>Tests the server's support for features.</summary>
public sealed class FeatureTests : ServerTest
{
    private const string Path = "game/postcards/send";

    [Fact]
    public async Task A_feature_takes_part_by_being_there()
    {
        var client = await LogIn();

        var answer = await client.Ask(Path, new { To = "Odette" });

        Assert.Equal(1, (int)answer["sent"]!);
        Assert.Equal(1, (int)answer["postcardNews"]![0]!["payments"]!);
        Assert.Equal((2, 1), ((int)answer["rewards"]![0]!["refId"]!, (int)answer["rewards"]![0]!["quantity"]!));
        // What follows shows that the feature's state outlives a restart: the next postcard is
        // this player's second.
        Restart();
        Assert.Equal(2, (int)(await client.Ask(Path, new { To = "Milo" }))["sent"]!);
        // A new player sends the third postcard in total, so this count is shared between players,
        // unlike "sent".
        Assert.Equal(3, (int)(await (await LogIn()).Ask(Path, new { To = "Victor" }))["sentByAll"]!);
        // Reflects the two postcards of this client; the third was paid for by the other player.
        var inventory = (await client.LogIn())["inventory"]!;
        Assert.Equal((80, 32), ((int)inventory[0]!["quantity"]!, (int)inventory[1]!["quantity"]!));
    }

    [Fact]
    public async Task A_call_that_is_refused_midway_changes_nothing()
    {
        var client = await LogIn();
        for (var i = 0; i < 10; i++)
            await client.Ask(Path, new { To = "Odette" });

        // The eleventh postcard is refused after ten have succeeded. The count must still be 10
        // afterwards, although the call had already begun its work.
        Assert.Equal(HttpStatusCode.BadRequest, (await client.Send(client.Write(Path, new { To = "Milo" }))).Status);

        Assert.Equal(10, (int)(await client.Ask(client.WriteQuestion()))["postcardNews"]![0]!["sent"]!);
    }

    [Fact]
    public async Task Calls_for_developers_are_unknown_to_all_others()
    {
        var client = await LogIn();
        Assert.Equal(HttpStatusCode.NotFound, (await client.Send(client.Write("cheats/postcards/lose"))).Status);

        // The same client goes on without a new login, so the option alone decides whether the
        // call exists.
        Options = Options with { IsDeveloper = true };
        Restart();

        await client.Ask("cheats/postcards/lose");
    }

    /// <summary>
    /// Listeners are discovered in either order, and the result must be the same, which shows that
    /// the names they give decide and not their position.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Listeners_run_after_those_that_they_name(bool isReversed)
    {
        var call = new Order.Call([]);

        // The turn is null, as these listeners merely note that they were called.
        new Features([typeof(Order).Assembly], isReversed).Tell(null!, call);

        Assert.Equal(["third", "second", "first"], call.Heard);
    }

    [Fact]
    public async Task An_invented_call_is_refused()
    {
        var client = await LogIn();

        var (status, _) = await client.Send(client.Write("game/store/steal", new { PackageId = 1 }));

        Assert.Equal(HttpStatusCode.NotFound, status);
        // The refusal is logged in a single line that contains the path.
        Assert.Contains("game/store/steal", Assert.Single(Log.Lines));
    }

    [Fact]
    public void A_state_that_is_older_than_its_type_opens_with_defaults()
    {
        using var turns = new TestTurns();
        // Lacks the payments, and its stamp has nothing but an id. Missing numbers must become 0,
        // missing texts and lists empty, and an optional owner null.
        const string text = """{"sent":["Odette"],"removed":true,"stamps":[{"id":3}]}""";
        turns.Save(new SavedState("somebody", "postcards", text));

        var state = turns.Begin().State<PostcardState>();

        Assert.Equal(["Odette"], state.Sent);
        Assert.Equal(0, state.Payments);
        var stamp = Assert.Single(state.Stamps);
        Assert.Equal((3, "", null), (stamp.Id, stamp.Motif, stamp.Owner));
        Assert.Empty(stamp.Colors);
    }
}
