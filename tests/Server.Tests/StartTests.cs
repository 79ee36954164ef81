/*
 * Starts servers with a prepared player, a trial or reversed features, and checks over HTTP what a
 * login shows. Such a test sets Options and then calls Restart, because the base class has already
 * started a server with the default options. The ladder is checked without HTTP, on TestTurns
 * whose steps come from AddSteps. The remaining tests check that a start which cannot succeed says
 * why, in an exception or in the output of a separate process.
 */
using System.Text.Json.Nodes;

namespace Marrowick.Server.Tests;

/// <summary>Tests prepared players, trials and other options of the server.</summary>
public sealed class StartTests : ServerTest
{
    /// <summary>
    /// Stars count three for a level won: 1-1-6 has five levels before it, which makes 5 * 3 = 15
    /// stars and opens level 6, and 30 stars are ten levels.
    /// </summary>
    [Theory]
    [InlineData("new", 0, 1)]
    [InlineData("1-1-1", 0, 1)]
    [InlineData("1-1-6", 15, 6)]
    [InlineData("first", 30, 10)]
    // Levels that do not exist yet are skipped.
    [InlineData("7-1-3", 30, 10)]
    public async Task A_prepared_player_has_won_all_levels_before_his_own(string name, int stars, int openLevels)
    {
        Options = Options with { Player = name };
        Restart();

        var client = Connect();
        var player = await client.LogIn();

        var chapter = player["venues"]![0]!["chapters"]![0]!;
        Assert.Equal(stars, (int)chapter["totalStarsEarned"]!);
        Assert.Equal(openLevels, (int)chapter["furthestLevelIdUnlocked"]!);
        Assert.Equal(30, (double)player["energy"]!["energy"]!);
        // The comparison with the name is the expected value: the first inventory row holds
        // exactly 100 at the very beginning of the story, and must differ from 100 further on.
        Assert.Equal(name is "new" or "1-1-1", (int)player["inventory"]![0]!["quantity"]! == 100);
        // The player continues unchanged.
        await client.Start(openLevels);
        // Stars are counted by venue and by neighborhood, and both sums must agree after a level
        // was started. A venue without the flag is included, because null is not true.
        player = await client.LogIn();
        Assert.Equal(
            player["venues"]!.AsArray()
                .Where(static venue => (bool?)venue!["unlockedRestaurantRowVenue"] != true)
                .Sum(venue => (int)venue!["totalStarsEarned"]!),
            player["neighborhoods"]!.AsArray().Sum(place => (int)place!["totalStars"]!));
    }

    [Fact]
    public void A_prepared_player_has_what_the_ladder_gives_even_after_levels_that_do_not_exist_yet()
    {
        using var turns = new TestTurns(AddSteps, "diner");
        // BeginAsNewPlayer has already called Welcome, and this saves its result. The second
        // Welcome below therefore meets a player who has reward 701, and a repeated reward would
        // show in Granted.
        turns.Save(turns.BeginAsNewPlayer());
        // The reward is given once; unlocks are permanent.
        var turn = turns.Begin();
        Players.Welcome(turn);

        // A completed diner covers the steps after 1-1-1 and 1-2-2, but not the one after 2-1-3 in
        // the second venue.
        Assert.True(Inventory.HasUnlocked(turn, 1));
        Assert.True(Inventory.HasUnlocked(turn, 14));
        Assert.False(Inventory.HasUnlocked(turn, 24));
        Assert.Empty(turn.Granted);
        var levels = RuleTests.Rules.Get<LevelTable>().LevelsInOrder.Count(level => level.VenueId == 1);
        // Three stars for each level of venue 1, and one more from reward 701.
        Assert.Equal(3 * levels + 1, Tallies.Count(turn, "received currency 7"));
    }

    [Fact]
    public void The_reward_of_a_step_comes_with_those_of_the_level()
    {
        using var turns = new TestTurns(AddSteps);
        turns.Save(turns.BeginAsNewPlayer());
        var turn = turns.Begin();

        // The first value of the result returns as 60 coins. The step after 1-1-1 adds the second
        // star and the unlock of feature 1.
        Shifts.Finish(turn, new LevelPlay { Level = new(1, 1, 1) }, new LevelResult(60, 0, 0, [], []));

        // One of the stars comes from the level.
        Assert.Equal(
            [ItemQuantity.Coins(60), new("currency", 7, 2), new("energy", 0, 5), new("featureUnlock", 1, 1)],
            turn.Granted);
    }

    [Theory]
    [InlineData("1-1-6")]
    [InlineData("diner")]
    [InlineData("all")]
    public async Task A_prepared_player_is_the_same_in_whatever_order_features_run(string name)
    {
        var answers = new List<string>();
        foreach (var isReversed in new[] { false, true })
        {
            // Both servers count their ids from 1, written as 32 hexadecimal digits, since random
            // ids would make the answers differ.
            var ids = 0;
            Options = Options with { Player = name, ReversesFeatures = isReversed, NewId = () => $"{++ids:x32}" };
            // The save is deleted while no server has it open. Otherwise the second server would
            // load the first one's player instead of preparing its own.
            Restart(() => Directory.Delete(Folder, recursive: true));
            answers.Add(Sort(await Connect().Ask("game/player/login", new { PlayerId = "" })).ToJsonString());
        }

        Assert.Equal(answers[0], answers[1]);
    }

    [Fact]
    public async Task A_trial_changes_the_rules_of_the_server_and_of_the_game()
    {
        Options = Options with { Trial = "festival=tonight" };
        Restart();
        var client = Connect();

        // LogIn would return just the player's record, but the overrides stand beside it in the
        // answer.
        var login = await client.Ask("game/player/login", new { client.PlayerId });

        Assert.Equal(10, (double)login["player"]!["energy"]!["energy"]!);
        // The first one is free.
        await client.Ask("game/player/energy/refill", new { RefId = 0 });
        await client.Start(1);
        var refill = await client.Ask("game/player/energy/refill", new { RefId = 0 });
        Assert.Equal(1, (int)refill["costs"]![0]!["quantity"]!);
        var overrides = login["overrides"]!.AsObject();
        Assert.True(overrides.ContainsKey("costs"));
        Assert.Equal(
            ["""{"id":"energyRegenerationRatePerMin","value":6}""", """{"id":"cookingEventsEnabled","value":1}""",
            """{"id":"interstitialMinVCL","stringValue":"1,1,1"}"""],
            overrides["constants"]!.AsArray().Select(row => row!.ToJsonString()));
    }

    [Theory]
    [InlineData("nobody", null)]
    [InlineData("1-2", null)]
    [InlineData(null, "nothing")]
    public void A_misspelt_start_is_named(string? player, string? trial)
    {
        // The failing start runs while the folder has no other server. Its options are a copy, so
        // Restart then succeeds with the unchanged ones and leaves a server for Dispose.
        Restart(() => Assert.Contains(
            player ?? trial!,
            Assert.Throws<ArgumentException>(
                () => LocalServer.Start(Options with { Player = player, Trial = trial })).Message));
    }

    /// <summary>Sorts members and rows, so that their order does not matter.</summary>
    private static JsonNode Sort(JsonNode node) => node switch
    {
        JsonObject members => new JsonObject(members
            .OrderBy(member => member.Key, StringComparer.Ordinal)
            .Select(member => KeyValuePair.Create(member.Key, member.Value is { } value ? Sort(value) : null))),
        JsonArray rows => new JsonArray(
            [.. rows.Select(row => Sort(row!)).OrderBy(row => row.ToJsonString(), StringComparer.Ordinal)]),
        _ => node.DeepClone(),
    };

    [Fact]
    public void A_server_of_its_own_ends_with_the_reason_when_it_cannot_open_its_save()
    {
        var folder = Directory.CreateDirectory(Path.Combine(Folder, "own")).FullName;
        // The block closes the database before the other process opens it. SQLite stores
        // user_version in the file, and 99 makes the save look newer than the server.
        using (var save = new Database(Path.Combine(folder, "players.db")))
            save.Run("PRAGMA user_version = 99");

        // Run returns when the process has ended, so a server that accepted this save would keep
        // the test waiting.
        var (exitCode, output) = ServerProcess.Run(folder);

        Assert.Equal(1, exitCode);
        Assert.Contains("newer version", output);
        Assert.DoesNotContain("To play here", output);
    }

    /// <summary>
    /// Replaces the whole ladder, so that the tests do not depend on the shipped steps.
    /// </summary>
    private static void AddSteps(JsonObject tables) =>
        tables["server"]!["ladder"] = JsonNode.Parse(
            """
            [
              { "after": "1-1-1", "unlocks": [1], "rewardIds": [701] },
              { "after": "1-2-2", "unlocks": [14] },
              { "after": "2-1-3", "unlocks": [24] }
            ]
            """);
}
