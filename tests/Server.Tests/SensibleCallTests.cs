/*
 * Plays a long random session against the server and checks that no retry pays again, no call
 * leaves a debt and nothing but a refusal is thrown. The test picks a path, takes a wish for it
 * from SensibleCalls, sometimes spoils it, and hands it to Make, which sends it, repeats it and
 * compares the belongings. Send keeps m_Security up to date from each answer, and Write puts it
 * into the next request, so a login must come first. Faults are gathered and reported together at
 * the end.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Marrowick.Protocol;

namespace Marrowick.Server.Tests;

/// <summary>
/// Makes sensible calls for a rich player in random order. Each is repeated, as a retry and as a new call, and some are
/// slightly modified into invalid ones.
/// </summary>
public sealed class SensibleCallTests : IDisposable
{
    private const int Calls = 4000;
    /// <summary>
    /// Time let pass between a start and its ending call, so that guests can have arrived by the
    /// time of the report.
    /// </summary>
    private const double SecondsOfShift = 200;

    /// <summary>Calls that pay only once, even if repeated as new calls.</summary>
    private static readonly string[] s_PaidOnce =
        ["claim", "collect", "redeem", "complete", "finish", "milestone", "install", "claim-reward", "reward", "dig", "object"];

    /// <summary>Calls that usually follow another one, to end what it has begun.</summary>
    private static readonly Dictionary<string, string> s_Ends = new()
    {
        ["game/venue/level/start"] = "game/venue/level/finish", ["game/minigame/start"] = "game/minigame/complete",
    };

    /// <summary>Calls that work only in trials, or need a code sent by e-mail.</summary>
    private static readonly string[] s_Closed =
        ["cheats/", "game/rorodediv/", "game/social/", "game/amazon/", "game/referral/amazon/", "game/player/email/validate"];

    private static readonly int[] s_Numbers = [0, -1, 1, 7, int.MaxValue, int.MinValue];

    private readonly DirectoryInfo m_Folder = Directory.CreateTempSubdirectory("marrowick-");
    private readonly Dictionary<string, string> m_Faults = [];
    private readonly HashSet<string> m_Accepted = [];
    private TestTurns m_Turns = new();
    /// <summary>
    /// Taken from each accepted answer and put into each new request; PlayerId is read from it.
    /// </summary>
    private JsonObject m_Security = [];

    private string PlayerId => (string)m_Security["playerId"]!;

    public void Dispose()
    {
        // The turns go first, as they were given the folder that is deleted next.
        m_Turns.Dispose();
        m_Folder.Delete(recursive: true);
    }

    [Theory]
    [InlineData(1, "all", 105)]
    [InlineData(2, "2-1-8", 95)]
    public void What_is_asked_for_again_is_paid_once_and_nothing_breaks(int seed, string player, int leastAccepted)
    {
        m_Turns.Dispose();
        m_Turns = new TestTurns(player: player, folder: m_Folder.FullName);
        var chance = new Random(seed);
        string[] paths =
        [
            .. RandomCallTests.Paths.Where(static path => path != "game/player/delete" && !s_Closed.Any(path.StartsWith)),
        ];
        // A path with parameters needs a line in SensibleCalls, for without one it would be sent
        // with an empty object.
        var missing = paths.Intersect(RandomCallTests.PathsWithParameters).Except(SensibleCalls.All.Keys);
        Assert.True(!missing.Any(), $"Add lines to SensibleCalls for {string.Join(", ", missing)}.");
        LogIn("");
        // Must follow the login, which sets PlayerId.
        m_Turns.Do(MakeRich, PlayerId);

        string? next = null;
        for (var i = 0; i < Calls; i++)
        {
            var path = next ?? paths[chance.Next(paths.Length)];
            next = null;
            var wishes = SensibleCalls.All.TryGetValue(path, out var find) ? find(m_Turns.Begin(PlayerId)).ToArray() : [new()];
            // No wish fits the player's state; the clock stays and another path is drawn.
            if (wishes.Length == 0)
                continue;
            var call = JsonFormat.ToObject(wishes[chance.Next(wishes.Length)]);
            if (chance.Next(5) == 0)
                Change(call, chance);
            // Three accepted starts in four are followed directly by their end; the others stay
            // open while other calls come between.
            if (Make(path, call) && chance.Next(4) > 0)
                next = s_Ends.GetValueOrDefault(path);
            // Between 1 and 20,000 seconds, with as many waits under 141 as over it, so short and
            // long gaps both occur.
            m_Turns.Clock.Advance(next is null ? Math.Pow(20_000, chance.NextDouble()) : SecondsOfShift);
        }

        Assert.True(m_Faults.Count == 0, string.Join("\n\n", m_Faults.Values));
        Assert.True(
            m_Accepted.Count >= leastAccepted,
            $"{m_Accepted.Count} accepted. Always refused: {string.Join(", ", paths.Except(m_Accepted))}");
    }

    /// <summary>Gives the player money, rare items and friends.</summary>
    private static int MakeRich(Turn turn)
    {
        var town = turn.Rules.Get<MapTable>();
        turn.Grant(
        [
            ItemQuantity.Coins(1_000_000), ItemQuantity.Gems(100_000), Kitchens.SandDollars(100_000),
            new("rewardPool", 1, 10_000), new("avatarOutfit", turn.Rules.Get<WardrobeTable>().AvatarItemSets[0].Id, 1),
            new("dailyDrip", turn.Rules.Get<DripTable>().DailyDripDays[0].DripId, 1),
            .. town.MapItemSets[0].Items.Select(static id => new ItemQuantity(Places.Type, id, 1)),
            .. town.MapItemGroups.SelectMany(static place => place.Items).Where(static look => look.EventPointGenerator is not null)
                .Select(static look => new ItemQuantity(Places.Type, look.Id, 1)),
        ]);
        var friends = turn.State<FriendState>();
        friends.Inviter = MakeFriend("inviter");
        friends.Invited = [MakeFriend("first"), MakeFriend("second"), MakeFriend("third")];
        return 0;

        // long.MaxValue keeps the friendship from running out however far the clock moves.
        FriendState.Friendship MakeFriend(string id) => new() { PlayerId = id, Until = long.MaxValue, Stars = 100 };
    }

    private void LogIn(string id)
    {
        m_Security = new JsonObject { ["playerId"] = id, ["sessionId"] = "", ["syncSeq"] = 0 };
        Assert.True(Send(Write("game/player/login", new JsonObject { ["playerId"] = id })));
    }

    /// <returns>Whether it was accepted.</returns>
    private bool Make(string path, JsonObject call)
    {
        var request = Write(path, call);
        if (!Send(request))
            return false;
        m_Accepted.Add(path);
        // Read after the first payment, so whatever Check finds on top of it comes from a repeat.
        var before = ReadBelongings();
        if (before.Any(static line => line.Quantity < 0))
            m_Faults.TryAdd(path, $"{path} {call.ToJsonString()} leaves a debt");
        // The same request with its old security data, as a retry sends it.
        Send(request);
        Check("once more");
        if (s_PaidOnce.Contains(path.Split('/')[^1]))
        {
            // Written afresh with the current security data, which makes it a new call and not a
            // retry.
            Send(Write(path, call));
            Check("anew");
        }
        return true;

        void Check(string how)
        {
            // Only gains count; a repeat that spends is no fault.
            if (ItemQuantity.Without(ReadBelongings(), before) is { Length: > 0 } more)
                m_Faults.TryAdd(path, $"{path} {call.ToJsonString()}, sent {how}, pays {string.Join(", ", more.AsEnumerable())}");
        }
    }

    private ItemQuantity[] ReadBelongings() => m_Turns.Begin(PlayerId).State<InventoryState>().Items;

    private ApiRequest Write(string path, JsonObject parameters)
    {
        // Cloned so that the caller's object stays free of security data and can be written again.
        // A JsonNode can have only one parent, hence the clone of m_Security too.
        var call = parameters.DeepClone().AsObject();
        call["security"] = m_Security.DeepClone();
        var body = JsonFormat.Write(call);
        return new ApiRequest(path, body, Signature.Of(body, (string)m_Security["sessionId"]!, Signature.LocalSalt), Signature.LocalSalt);
    }

    /// <returns>Whether it was accepted.</returns>
    private bool Send(ApiRequest request)
    {
        try
        {
            var answer = JsonNode.Parse(m_Turns.Calls.Answer(request))!.AsObject();
            m_Security = answer["security"]!.DeepClone().AsObject();
            return true;
        }
        catch (RefusedException refusal)
        {
            // After these a new login is needed, as at the start of a season (412), or later calls
            // would be refused too.
            if (refusal.Status is 401 or 412)
                LogIn(PlayerId);
            return false;
        }
        catch (Exception fault)
        {
            m_Faults.TryAdd(request.Path, $"{request.Path}: {fault}");
            return false;
        }
    }

    /// <summary>Changes a random number in the call.</summary>
    private static void Change(JsonNode call, Random chance)
    {
        // Goes down one random branch and skips nulls. With {"a": "x", "b": [1, 2]}, choosing a
        // ends at a text and changes nothing, while choosing b replaces 1 or 2.
        JsonNode[] inner = call switch
        {
            JsonObject members => [.. members.Select(static member => member.Value).OfType<JsonNode>()],
            JsonArray list => [.. list.OfType<JsonNode>()],
            _ => [],
        };
        if (inner.Length == 0)
            return;
        var chosen = inner[chance.Next(inner.Length)];
        if (chosen.GetValueKind() == JsonValueKind.Number)
            chosen.ReplaceWith(s_Numbers[chance.Next(s_Numbers.Length)]);
        else
            Change(chosen, chance);
    }
}
