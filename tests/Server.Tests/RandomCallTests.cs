/*
 * Sends random signed calls to the server and fails if one ends in a server error or a player's
 * holdings fall below zero. The calls and their parameter types come from reflection, so a new
 * call joins in by itself. Remember files the values of each good answer by name, and MakeObject,
 * Make and FindSeen build later bodies from them, which lets calls get past the first checks. All
 * choices come from m_Chance, so the order in which it is used is part of what a seed repeats.
 */
using System.Collections;
using System.Net;
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Marrowick.Server.Tests;

/// <summary>
/// An attacker who knows the salt can sign anything. Makes all calls in random order, with values from earlier answers
/// and with invalid ones.
/// </summary>
public sealed class RandomCallTests : ServerTest
{
    private const int Calls = 1500;
    private const int CallsPerSession = 50;
    private const int CallsPerShift = 12;

    /// <summary>
    /// Finds the static methods that are marked as calls. The type of the second parameter
    /// describes the body and is null if there is none. Login is left out because the client does
    /// it itself. Sorting by path keeps the index of each call steady, which a seed relies on.
    /// </summary>
    private static readonly (string Path, Type? Parameters)[] s_Calls =
    [
        .. from type in typeof(LocalServer).Assembly.GetTypes()
           from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
           from call in method.GetCustomAttributes<CallAttribute>()
           where call.NeedsSession && call.Path != "game/player/login"
           orderby call.Path
           select (call.Path, method.GetParameters().ElementAtOrDefault(1)?.ParameterType),
    ];

    /// <summary>Paths of all calls that need a player.</summary>
    public static IEnumerable<string> Paths => s_Calls.Select(static call => call.Path);

    public static IEnumerable<string> PathsWithParameters =>
        s_Calls.Where(static call => call.Parameters is not null).Select(static call => call.Path);

    private static readonly int[] s_Numbers = [0, -1, -1000, int.MaxValue, int.MinValue, 1_000_000_000];
    private static readonly string[] s_Texts =
        ["", "'; DROP TABLE players; --", "../../save", "<b>\n{0}", "\0", new('x', 500), "ﷺ\u202e😀"];

    /// <summary>
    /// Holds up to 200 values for each member name. Names are compared without case.
    /// </summary>
    private readonly Dictionary<string, List<JsonNode>> m_Seen = new(StringComparer.OrdinalIgnoreCase);
    private Random m_Chance = new(0);

    /// <summary>Whether the current call has missing or invalid members.</summary>
    private bool m_IsSloppy;

    [Theory]
    [InlineData(1, "all", false)]
    [InlineData(2, "2-1-4", false)]
    [InlineData(3, null, false)]
    [InlineData(4, "all", true)]
    public async Task No_signed_call_breaks_the_server_or_leaves_a_debt(int seed, string? player, bool isDeveloper)
    {
        m_Chance = new Random(seed);
        // The options must be set before the restart, which makes the server take them up.
        Options = Options with { Player = player, IsDeveloper = isDeveloper };
        Restart();
        var client = Connect();
        var answered = new HashSet<string>();
        var faults = new Dictionary<string, string>();
        var hasSeasonEnded = false;

        for (var i = 0; i < Calls; i++)
        {
            // Logs in every 50 calls, and at once after a season has ended. Each login also gives
            // a fresh inventory to check.
            if (i % CallsPerSession == 0 || hasSeasonEnded)
                CheckHoldings(await client.LogIn());
            var (path, parameters) = s_Calls[m_Chance.Next(s_Calls.Length)];
            // One call in four is sloppy.
            m_IsSloppy = m_Chance.Next(4) == 0;
            var body = parameters is null ? [] : MakeObject(parameters);
            // Reports need a started shift.
            if (i % CallsPerShift == 0)
            {
                (path, body) = (
                    "game/venue/level/start",
                    new JsonObject { ["level"] = JsonFormat.ToObject(TestClient.Level(1)) });
            }
            var (status, text) = await client.Send(client.Write(path, body));
            // Taken after each call, so that a fault is shown with its own log lines only.
            var log = Log.Take();
            // A refusal is a proper answer, so only server errors count. The first fault of each
            // path is kept and all are reported together at the end.
            if (status >= HttpStatusCode.InternalServerError)
                faults.TryAdd(path, $"{path} {body.ToJsonString()}: {string.Join('\n', log)}");
            hasSeasonEnded = text.Contains("a new season");
            // Spreads the waits evenly over orders of magnitude, from 1 second to just under
            // 20,000. Half of them are shorter than about 141 seconds, the square root.
            Clock.Advance(Math.Pow(20_000, m_Chance.NextDouble()));
            if (status != HttpStatusCode.OK)
                continue;
            answered.Add(path);
            var answer = JsonNode.Parse(text)!.AsObject();
            // The next call has to be signed with what the latest answer holds. The copy is needed
            // because a JsonNode can have only one parent.
            client.Security = answer["security"]!.DeepClone().AsObject();
            Remember(answer);
            if (client.PlayerId == "")
                await client.LogIn();
        }

        Assert.True(faults.Count == 0, string.Join("\n\n", faults.Values));
        CheckHoldings(await client.LogIn());
        // Guards against a run in which nearly all calls are refused, which would prove little.
        Assert.InRange(answered.Count, 40, s_Calls.Length);
    }

    private static void CheckHoldings(JsonObject player)
    {
        var debts = player["inventory"]!.AsArray().Where(static line => (long)line!["quantity"]! < 0);
        Assert.Empty(debts.Select(static line => line!.ToJsonString()));
    }

    /// <summary>
    /// Files each member under its name and then goes into it, so an object is kept whole as well
    /// as in parts. Plain values in a list are kept only as part of the list.
    /// </summary>
    private void Remember(JsonNode? answer)
    {
        switch (answer)
        {
            case JsonArray list:
                // The first entries are enough.
                foreach (var item in list.Take(20))
                    Remember(item);
                break;
            case JsonObject record:
                foreach (var (name, value) in record)
                {
                    if (value is null || name == "security")
                        continue;
                    if (!m_Seen.TryGetValue(name, out var known))
                        m_Seen.Add(name, known = []);
                    if (known.Count < 200)
                        known.Add(value.DeepClone());
                    else
                        known[m_Chance.Next(known.Count)] = value.DeepClone();
                    // Once 200 values are known, a random one gives way, so old and new values
                    // stay mixed.
                    Remember(value);
                }
                break;
            default:
                break;
        }
    }

    private JsonObject MakeObject(Type type)
    {
        var record = new JsonObject();
        foreach (var member in type.GetProperties().Where(static member => member.CanWrite))
        {
            var name = JsonNamingPolicy.CamelCase.ConvertName(member.Name);
            // A sloppy call leaves out one member in twenty.
            if (!m_IsSloppy || m_Chance.Next(20) > 0)
                record[name] = Make(member.PropertyType, name);
        }
        return record;
    }

    /// <summary>
    /// Tries the choices in order: null in a sloppy call, then in three of four cases a value seen
    /// under this name, then something made up for the type. Whatever is no simple type, array or
    /// dictionary is built member by member.
    /// </summary>
    private JsonNode? Make(Type type, string name)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (m_IsSloppy && m_Chance.Next(20) == 0)
            return null;
        if (m_Chance.Next(4) > 0 && FindSeen(name, type) is { } seen)
            return seen;
        if (type == typeof(string))
            return m_IsSloppy ? Any(s_Texts) : FindSeen("id", type) ?? Any(s_Texts);
        if (type == typeof(bool))
            return m_Chance.Next(2) == 0;
        if (type.IsArray)
        {
            return new JsonArray(
                [.. Enumerable.Range(0, m_Chance.Next(4)).Select(_ => Make(type.GetElementType()!, name))]);
        }
        if (type == typeof(int) || type == typeof(long) || type == typeof(double) || type == typeof(float))
        {
            // A tidy call takes a known id half of the time. Otherwise it draws a limit from 1 to
            // 9 and a number below it, so a limit of 4 gives 0 to 3 and small numbers come up
            // most.
            return m_IsSloppy ? Any(s_Numbers)
                : m_Chance.Next(2) == 0 && FindSeen("id", type) is { } id ? id
                : m_Chance.Next(m_Chance.Next(1, 10));
        }
        if (typeof(IDictionary).IsAssignableFrom(type))
            return new JsonObject { [$"{m_Chance.Next(200)}"] = Make(type.GetGenericArguments()[1], name) };
        return MakeObject(type);
    }

    /// <summary>Returns a value with this name from an earlier answer, converted to the type.</summary>
    private JsonNode? FindSeen(string name, Type type)
    {
        if (!m_Seen.TryGetValue(name, out var known))
            return null;
        // Draws only once. If the kind of value does not fit, the result is null and Make goes on
        // to its next choice.
        var value = Any(known.ToArray());
        var fits = value.GetValueKind() switch
        {
            JsonValueKind.String => type == typeof(string),
            JsonValueKind.Number => type.IsPrimitive && type != typeof(bool),
            JsonValueKind.Array => type.IsArray,
            JsonValueKind.Object => !type.IsPrimitive && type != typeof(string) && !type.IsArray,
            _ => false,
        };
        return fits ? value.DeepClone() : null;
    }

    /// <summary>
    /// The array must not be empty, as there would be no element to pick.
    /// </summary>
    private T Any<T>(T[] choices) => choices[m_Chance.Next(choices.Length)];
}
