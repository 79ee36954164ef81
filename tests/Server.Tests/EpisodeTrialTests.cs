/*
 * Tests two trials that change episodes, as the game sees them in the answers of a running server.
 * Begin switches a trial on, restarts the server so that it applies, and logs in a player who has
 * everything open to ask further questions.
 */
using System.Text.Json.Nodes;

namespace Marrowick.Server.Tests;

public sealed class EpisodeTrialTests : ServerTest
{
    [Fact]
    public async Task An_episode_can_take_place_in_the_bakery()
    {
        var (_, login) = await Begin("episodeVenue");
        var (now, tags) = (Clock.Date.ToUnixTimeMilliseconds(), login["overrides"]!["tags"]!.AsArray());

        // Exactly one tag with this id may still be running; tags whose end has passed are not
        // counted.
        Assert.Single(tags, tag => (string)tag!["id"]! == "5002" && (long)tag["endDate"]! > now);
        var diner = login["overrides"]!["venues"]!.AsArray().Single(venue => (int)venue!["id"]! == 1)!;
        // The episode's chapter in venue 1 has to carry the trial's tag in first place.
        Assert.Equal("5005", (string)diner["chapters"]!.AsArray().Single(chapter => (int)chapter!["id"]! == 101)!["tags"]![0]!);
    }

    [Fact]
    public async Task Passes_can_be_reduced()
    {
        var (client, _) = await Begin("passDiscount");

        var pass = (await client.Ask("game/dashboard"))["availableSecretMenuPackage"]!;

        // 42 is 60 less 30 percent, 60 being the price that EpisodeTests pays for the pass.
        Assert.Equal(42, (int)pass["cost"]![0]!["quantity"]!);
        Assert.Equal("secretmenu -30%", (string)pass["locIdDiscount"]!);
    }

    private async Task<(TestClient Client, JsonObject Login)> Begin(string trial)
    {
        Options = Options with { Trial = trial, Player = "all" };
        Restart();
        var client = Connect();
        return (client, await client.Ask("game/player/login", new { client.PlayerId }));
    }
}
