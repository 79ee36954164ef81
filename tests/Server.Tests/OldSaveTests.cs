/*
 * Puts a stored database in place of the server's own and checks through a client that the
 * player's belongings and an unfinished shift survive. The constructor swaps the file during a
 * restart, and xUnit creates a new instance for each test, so both start from the same save. Each
 * test must log in with PlayerId first.
 */
using System.Text.Json.Nodes;

namespace Marrowick.Server.Tests;

/// <summary>Save of the first version, which must open in all later ones.</summary>
public sealed class OldSaveTests : ServerTest
{
    /// <summary>
    /// The expected values below belong to the player stored under this id in the save.
    /// </summary>
    private const string PlayerId = "5a7e0000000000000000000000000001";

    public OldSaveTests() => Restart(() =>
        File.Copy(Path.Combine(AppContext.BaseDirectory, "saves", "first-game.db"), SaveFile, overwrite: true));

    private string SaveFile => Path.Combine(Folder, "players.db");

    [Fact]
    public async Task A_save_of_the_first_version_opens_with_its_stars_coins_and_energy()
    {
        var client = Connect(PlayerId);

        var player = await client.LogIn();

        Assert.Equal("newPlayer-0178", (string)player["name"]!);
        Assert.Equal("2026-06-01T09:00:00Z", (string)player["createdAt"]!);
        Assert.Equal((1574, 24, 14), (Currency(1), Currency(2), Currency(7)));
        Assert.Equal(25, (double)player["energy"]!["energy"]!);
        var levels = player["venues"]![0]!["chapters"]![0]!["levels"]!.AsArray();
        // Counts the goals met in each level. The last level has one attempt but no goal met.
        Assert.Equal([3, 3, 3, 2, 3, 0], levels.Select(level => level!["winConditionsMet"]!.AsArray().Count));
        Assert.Equal([1, 1, 2, 1, 1, 1], levels.Select(level => (int)level!["attempts"]!));
        Assert.Equal(324, (int)levels[2]!["highScore"]!);
        Assert.Empty(Log.Lines);

        int Currency(int id) => (int)player["inventory"]!.AsArray().Single(Is(id))!["quantity"]!;
        static Func<JsonNode?, bool> Is(int id) =>
            line => (string)line!["type"]! == "currency" && (int)line["refId"]! == id;
    }

    [Fact]
    public async Task A_shift_begun_before_an_update_is_paid_after_it()
    {
        var client = Connect(PlayerId);
        await client.LogIn();
        var report = new ShiftReport { Coins = 50, Appeared = 8, ServedPartyIndexes = [0, 1], PlayTime = 100 };

        // No shift is started here: the instance id comes from the save, so payment proves that
        // the open shift was still known.
        var end = await client.Ask("game/venue/level/finish", new
        {
            LevelInstanceId = "5ef78475ece8ccdab538feafedf0cd82",
            Stats = report,
        });

        Assert.Equal(50, (int)end["rewards"]!.AsArray().Single(line => (int)line!["refId"]! == 1)!["quantity"]!);
    }
}
