/*
 * Sends the developers' calls to a test server and reads the JSON that comes back. A test usually
 * calls BecomeDeveloper, which changes the options and restarts the server, and then logs in a
 * client; the first test also tries the calls before that switch. The table of calls drives the
 * test of who is heard, and the others follow single features such as progress, upgrades, teams
 * and quick play. Small helpers at the end build request bodies and pick levels and items out of
 * the player's JSON, so a change to that format touches them first.
 */
using System.Net;
using System.Text.Json.Nodes;

namespace Marrowick.Server.Tests;

/// <summary>Tests calls that only developers may use.</summary>
public sealed class CheatTests : ServerTest
{
    private static readonly object s_Level = new { VenueId = 1, ChapterId = 2, LevelId = 5 };
    private static readonly object s_Chapter = new { VenueId = 1, ChapterId = 1 };
    /// <summary>
    /// Chapter 77 and venue 77 do not exist in the rules, so requests that name them must be
    /// answered with BadRequest.
    /// </summary>
    private static readonly object s_NoLevel = new { VenueId = 1, ChapterId = 77, LevelId = 5 };
    private static readonly object s_NoChapter = new { VenueId = 77, ChapterId = 1 };

    /// <summary>Path, a valid request, and one that refers to something unknown.</summary>
    private static readonly (string Path, object Request, object? Unknown)[] s_Calls =
    [
        ("cheats/player/progress", new { Level = s_Level, PassStars = 2 }, new { Level = s_NoLevel, PassStars = 2 }),
        ("cheats/venue/upgrades/set", new { ChapterId = s_Chapter, Share = 0.5 }, new { ChapterId = s_NoChapter, Share = 0.5 }),
        ("cheats/venue/upgrade/increment", Thing("SupplyLevel", 101), Thing("SupplyLevel", 77)),
        ("cheats/venue/upgrade/increment", Thing("CharacterLoyaltyLevel", 1), Thing("Mood", 1)),
        ("cheats/character/loyalty/set", new { VenueId = 1, CharacterId = 1, Level = 1 }, new { VenueId = 1, CharacterId = 1, Level = 0 }),
        ("cheats/daily/goals", new { }, null),
        ("cheats/daily/goals/set", new { ConfigId = 1 }, new { ConfigId = 77 }),
        ("cheats/daily/goals/advance", Goal(1), Goal(77)),
        ("cheats/daily/goals/reset", new { VenueType = "standard" }, new { VenueType = "dancing" }),
        ("cheats/quest/advance", Quest(1), Quest(99_999)),
        ("cheats/vip/levels/reset", new { }, null),
        ("cheats/player/infinite/eligible/chapters", new { }, null),
        ("cheats/player/infinite/chapter/set", new { ChapterId = s_Chapter }, new { ChapterId = s_NoChapter }),
        ("cheats/player/team", new { }, null),
        ("cheats/team/league/add", Team("Gulls", "North"), Team("Gulls", "../up")),
        ("cheats/team/league/remove", Team("Gulls", "North"), Team("Gulls", "South")),
        ("game/rorodediv/level/init", new { Level = s_Level }, new { Level = s_NoLevel }),
        ("game/rorodediv/level/start", new { Level = s_Level }, new { Level = s_NoLevel }),
        ("game/rorodediv/level/finish", new { LevelInstanceId = "" }, new { LevelInstanceId = "77" }),
    ];

    [Fact]
    public async Task Only_developers_with_a_session_are_heard_and_only_about_what_there_is()
    {
        var player = await LogIn();
        // Without the option even a valid request from a logged-in player gets NotFound, the
        // answer for a path that does not exist.
        foreach (var (path, request, _) in s_Calls)
            Assert.Equal(HttpStatusCode.NotFound, (await player.Send(player.Write(path, request))).Status);

        BecomeDeveloper(player: "all");
        // The stranger connects without logging in and so has no session, which must be noticed
        // although the request itself is valid.
        var (stranger, developer) = (Connect(), await LogIn());
        await developer.Ask("game/daily/goals/all");
        foreach (var (path, request, unknown) in s_Calls)
        {
            // The path stands on both sides of the comparison only so that a failure shows which
            // call it was.
            Assert.Equal((path, HttpStatusCode.Unauthorized), (path, (await stranger.Send(stranger.Write(path, request))).Status));
            // Calls with null here have nothing unknown to refer to. The developer sends only the
            // bad requests in this loop, so no call of the table changes the player for the next
            // one.
            if (unknown is not null)
                Assert.Equal((path, HttpStatusCode.BadRequest), (path, (await developer.Send(developer.Write(path, unknown))).Status));
        }
    }

    [Fact]
    public async Task Progress_adds_what_is_missing_and_takes_nothing()
    {
        BecomeDeveloper();
        var client = await LogIn();

        var answer = await client.Ask("cheats/player/progress", new { Level = s_Level, PassStars = 2 });

        Assert.Equal("1-2-5", FindFurthest(answer["player"]!));
        // The last level is the one just reached and still to be won, so it is left out; all
        // before it have two goals met.
        Assert.All(LevelsOf(answer["player"]!).SkipLast(1), level => Assert.Equal(2, level["winConditionsMet"]!.AsArray().Count));
        Assert.Contains(answer["map"]!.AsArray(), place => place!["owned"]!.AsArray().Count > 1);

        var before = CountItems(answer["player"]!);
        // Asks for an earlier level and fewer stars, which must change neither the furthest level
        // nor the inventory.
        var back = await client.Ask("cheats/player/progress", new { Level = new { VenueId = 1, ChapterId = 1, LevelId = 3 }, PassStars = 1 });
        Assert.Equal("1-2-5", FindFurthest(back["player"]!));
        Assert.Equal(before, CountItems(back["player"]!));

        // Without a level the progress goes to the end of the story, here 3-2-5.
        var end = await client.Ask("cheats/player/progress", new { PassStars = 1 });
        Assert.Equal("3-2-5", FindFurthest(end["player"]!));
        // An item that vanished counts as 0 and so fails against any positive amount from before.
        // The key in the message tells which item it was.
        Assert.All(before, line => Assert.True(CountItems(end["player"]!).GetValueOrDefault(line.Key) >= line.Value, line.Key));
        // A new login reads the player again, which shows that the progress was kept and not just
        // put into the answer.
        Assert.Equal(FindFurthest(end["player"]!), FindFurthest(await client.LogIn()));
    }

    [Fact]
    public async Task Upgrades_rise_to_a_share_and_never_fall()
    {
        BecomeDeveloper(player: "diner");
        var client = await LogIn();

        var half = await client.Ask("cheats/venue/upgrades/set", new { ChapterId = new { VenueId = 1, ChapterId = 0 }, Share = 1 });
        // Share 0.1 follows the full share of 1, so any upgrade that could fall would fall here.
        var less = await client.Ask("cheats/venue/upgrades/set", new { ChapterId = s_Chapter, Share = 0.1 });

        var stations = half["player"]!["venues"]![0]!["stations"]!.AsArray();
        // Makes sure that the comparison below is not between two empty lists.
        Assert.True(stations.Count > 5);
        Assert.True(JsonNode.DeepEquals(stations, less["player"]!["venues"]![0]!["stations"]));
    }

    [Fact]
    public async Task A_locked_level_can_be_tried_out_and_stays_locked()
    {
        BecomeDeveloper();
        var client = await LogIn();
        var level = new LevelPath(3, 1, 1);

        var start = await client.Ask("game/venue/level/start", new { Level = level });
        // The clock has to move as far as the 600 seconds of play that the report claims.
        Clock.Advance(600);
        var report = PlayedShift.Of(start, parties: 60, seconds: 600);
        var end = await client.Ask(client.WriteReport(start, report));

        Assert.NotEmpty(end["winConditionsMet"]!.AsArray());
        // Coins are the only reward, so trying out a locked level cannot bring items that belong
        // to later progress.
        var reward = Assert.Single(end["rewards"]!.AsArray())!;
        Assert.Equal(("currency", 1), ((string)reward["type"]!, (int)reward["refId"]!));
        // The start level is still the furthest: the won shift on 3-1-1 left no trace in the
        // story.
        Assert.Equal("1-1-1", FindFurthest(await client.LogIn()));
    }

    [Fact]
    public async Task Each_level_there_is_can_be_played_and_dealt()
    {
        BecomeDeveloper();
        var client = await LogIn();
        // Needed for the rules alone, to list the levels; the play itself goes through the server.
        // The query below runs while the loop reads it, so this has to live until the loop ends.
        using var turns = new TestTurns();
        var levels =
            from venue in turns.Rules.Get<LevelTable>().Venues
            from chapter in venue.Chapters
            from level in chapter.Levels
            select new LevelPath(venue.Id, chapter.Id, level.Id);

        foreach (var level in levels)
        {
            // Both kinds of play share the order init, start, finish, and finish needs the
            // instance id from the answer to start.
            foreach (var calls in new[] { "game/venue/level", "game/rorodediv/level" })
            {
                await client.Ask($"{calls}/init", new { Level = level });
                var start = await client.Ask($"{calls}/start", new { Level = level });
                // An hour per level leaves ample time for the 300 seconds reported. There is no
                // assertion here: the test passes when none of the calls throws.
                Clock.Advance(3600);
                await client.Ask($"{calls}/finish", new
                {
                    LevelInstanceId = (string)start["levelInstanceId"]!, Stats = PlayedShift.Of(start, parties: 3, seconds: 300),
                });
            }
        }
    }

    [Fact]
    public async Task Guests_are_dealt_for_nothing_and_known_by_their_kind()
    {
        BecomeDeveloper();
        var client = await LogIn();
        var before = await client.LogIn();

        // Maps a party's id to its kind and is kept across the three venues, so an id must mean
        // the same in each of them.
        var kinds = new Dictionary<int, string>();
        foreach (var level in new[] { new LevelPath(1, 1, 4), new LevelPath(2, 1, 4), new LevelPath(3, 1, 4) })
        {
            var start = await client.Ask("game/rorodediv/level/start", new { Level = level, MaxRoroDedivParties = -1 });
            foreach (var party in start["parties"]!.AsArray())
            {
                // Sorted, so that the same guests in another order give the same kind. Guests 3
                // and 1 with two orders become "1+3: 2".
                var guests = party!["members"]!.AsArray().Select(member => (int)member!["characterId"]!).Order();
                var kind = $"{string.Join('+', guests)}: {party["orders"]!.AsArray().Count}";
                // An id seen for the first time is compared with itself and passes; from then on
                // it must match what was stored.
                Assert.Equal(kind, kinds.GetValueOrDefault((int)party["id"]!, kind));
                kinds[(int)party["id"]!] = kind;
            }
            await client.Ask("game/rorodediv/level/finish", new { LevelInstanceId = (string)start["levelInstanceId"]! });
        }

        // The other direction: two ids may not share a kind, so ids and kinds match one to one.
        Assert.Equal(kinds.Count, kinds.Values.Distinct().Count());
        // The whole login answer is compared, so neither a cost nor a reward nor any progress may
        // remain from these deals.
        Assert.True(JsonNode.DeepEquals(before, await client.LogIn()));
    }

    [Fact]
    public async Task A_player_joins_a_team_and_the_team_a_league()
    {
        BecomeDeveloper(player: "all");
        var client = await LogIn();
        Assert.Null((await client.Ask("cheats/player/team"))["teamId"]);

        await client.Ask("cheats/team/player/add", new { client.PlayerId, TeamId = "Gulls" });
        await client.Ask("cheats/team/league/add", Team("Gulls", "North"));

        var status = await client.Ask("cheats/player/team");
        Assert.Equal("Gulls", (string)status["teamId"]!);
        // Only the team was put into the league; the player gets it through the team.
        Assert.All(status["eventLeagues"]!.AsObject(), league => Assert.Equal("North", (string)league.Value!));
        // A player who does not exist, a team the player is not in, and a text that is no team's
        // name. The removal after the loop shows that the player was still in the team.
        foreach (var request in new[] { ("somebody", "Gulls"), (client.PlayerId, "Terns"), (client.PlayerId, "Querying...") })
        {
            var call = client.Write("cheats/team/player/remove", new { PlayerId = request.Item1, TeamId = request.Item2 });
            Assert.Equal(HttpStatusCode.BadRequest, (await client.Send(call)).Status);
        }
        await client.Ask("cheats/team/player/remove", new { client.PlayerId, TeamId = "Gulls" });
        Assert.Null((await client.Ask("cheats/player/team"))["teamId"]);
    }

    [Fact]
    public async Task Quick_play_deals_from_the_chosen_chapter()
    {
        BecomeDeveloper(player: "all");
        var client = await LogIn();

        var chapters = (await client.Ask("cheats/player/infinite/eligible/chapters"))["eligibleChapters"]!.AsArray();
        // Guards the loop below, which would prove nothing with an empty list.
        Assert.True(chapters.Count > 3);
        foreach (var chapter in chapters)
        {
            // The chapter goes back just as the server listed it, so the listed form must also be
            // valid as a request.
            var answer = await client.Ask("cheats/player/infinite/chapter/set", new { ChapterId = chapter });
            var level = answer["infinitePlaySession"]!["currentLevelId"]!;
            Assert.Equal(((int)chapter!["venueId"]!, (int)chapter["chapterId"]!), ((int)level["venueId"]!, (int)level["chapterId"]!));
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Any_device_gets_in_and_finds_boosts_and_clips_to_try(bool isDeveloper)
    {
        Options = Options with { IsDeveloper = isDeveloper };
        Restart();
        var owner = Connect();
        await LogInWith(owner, "", "first device");
        var other = Connect();
        // The second device claims the first one's player id but brings a key of its own.
        var player = await LogInWith(other, owner.PlayerId, "second device");

        // Only a developers' server hands the same player to another key; otherwise the second
        // device ends up with a different player.
        Assert.Equal(isDeveloper, other.PlayerId == owner.PlayerId);
        Assert.Equal(isDeveloper ? 2 : 0, player["inventory"]!.AsArray().Count(line => (string)line!["type"]! == "boost"));
        foreach (var placement in new[] { "cheats", "test", "max_debugger" })
        {
            var clip = await other.Ask("game/ad/start", new { Type = "rewardedInterstitial", Placement = placement });
            // Outside development the call is still answered, but without a ticket.
            Assert.Equal(isDeveloper, clip["ticket"] is not null);
        }

        // Asks for the login directly, because the test has to choose both the player id and the
        // device's key.
        static async Task<JsonNode> LogInWith(TestClient client, string playerId, string key) =>
            (await client.Ask("game/player/login", new { PlayerId = playerId, ClientInfo = new { RevId = key } }))["player"]!;
    }

    private static object Goal(int number) => new { VenueType = "standard", GoalNumber = number, ProgressToAdd = 5 };

    private static object Thing(string type, int id) => new { VenueId = 1, RefId = id, UpgradeType = type };

    private static object Quest(int id) => new { QuestId = id, AmountToAdvance = 1 };

    private static object Team(string team, string league) => new { TeamId = team, LeagueId = league };

    /// <summary>
    /// Keeps the order of the answer, on which leaving out the last level relies.
    /// </summary>
    private static IEnumerable<JsonObject> LevelsOf(JsonNode player) =>
        from venue in player["venues"]!.AsArray()
        where (int)venue["id"]! < 8
        from chapter in venue["chapters"]!.AsArray()
        where (int)chapter["id"]! < 100
        from level in chapter["levels"]!.AsArray()
        select level.AsObject();

    /// <summary>
    /// Takes the last matching venue and chapter in the order of the answer but the highest level
    /// id, giving for example "1-2-5". Throws when no venue or chapter matches.
    /// </summary>
    private static string FindFurthest(JsonNode player)
    {
        var venue = player["venues"]!.AsArray().Last(venue => (int)venue!["id"]! < 8)!;
        var chapter = venue["chapters"]!.AsArray().Last(chapter => (int)chapter!["id"]! < 100)!;
        return $"{venue["id"]}-{chapter["id"]}-{chapter["levels"]!.AsArray().Max(level => (int)level!["id"]!)}";
    }

    /// <summary>
    /// Keys look like "currency 1". ToDictionary throws on a repeated key, so this also requires
    /// the inventory to have one line per item.
    /// </summary>
    private static SortedDictionary<string, int> CountItems(JsonNode player) => new(player["inventory"]!.AsArray()
        .ToDictionary(line => $"{line!["type"]} {line["refId"]}", line => (int)line!["quantity"]!));

    /// <summary>
    /// Has to come before the login that a test goes on with, because it restarts the server.
    /// Leaving out the player resets that option to null.
    /// </summary>
    private void BecomeDeveloper(string? player = null)
    {
        Options = Options with { IsDeveloper = true, Player = player };
        Restart();
    }
}
