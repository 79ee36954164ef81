using System.Text.Json.Nodes;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Lets the game read the configuration as at its start and records what it asks for. A member that is never read is
/// misspelt or useless, and a text read as a number would silently become zero.
/// </summary>
internal sealed class ReadingCheck(Configuration configuration, IReadOnlyList<FeatureContent> features)
{
    private readonly Dictionary<JsonObject, AskedNames> m_Asked = [];
    private readonly Dictionary<JsonNode, WatchedValue> m_Values = [];
    private readonly OrderedDictionary<(JsonObject Owner, string Member), string> m_Faults = [];

    /// <summary>Last member that the game has read.</summary>
    private (JsonObject Owner, string Member)? m_Last;

    /// <summary>Logs all problems, and returns whether the game could read the configuration.</summary>
    public bool Run()
    {
        var isReadable = false;
        // Runs on a thread with its own engine and log: the game's own messages are long and name no file.
        var thread = new Thread(() =>
        {
            Log.OpenBook().Written += Hear;
            using (new EngineHost(new HostOptions()))
                isReadable = Read();
        });
        thread.Start();
        thread.Join();
        foreach (var ((owner, member), problem) in m_Faults)
            configuration.Report(owner[member] ?? owner, problem);
        return isReadable;
    }

    private bool Read()
    {
        try
        {
            var document = Open(configuration.Tables);
            document["constants"] = ReadConstants();
            var tables = new DictParser(document, typeof(Configuration));
            var read = StaticConfig.Parse(tables);
            foreach (var feature in features)
                feature.ReadAsServer(tables);
            if (m_Faults.Count == 0)
                FindIdle(configuration.Tables);
            if (m_Faults.Count > 0)
                return false;
            m_Last = null;
            read.DoPostProcessing();
            return true;
        }
        catch (Exception fault)
        {
            Note(fault.Message);
            return false;
        }
    }

    /// <summary>Returns the constants as the game gets them.</summary>
    private List<object?> ReadConstants()
    {
        var rows = (List<object?>)Json.Parse(configuration.ConstantRows().ToJsonString())!;
        var constants = Watch(configuration.Constants, Constants.ParseConstantsDictFromList(rows)!);
        _ = new Constants(new Constants.Rows(constants, reportsMissing: true));
        foreach (var (_, value) in configuration.Constants)
            m_Values.Remove(value!);
        return rows;
    }

    private void Hear(LogLevel level, string text)
    {
        if (level == LogLevel.Error)
            Note(text.Split('\n')[0]);
    }

    /// <summary>Keeps the last problem of a member, which is the shortest.</summary>
    private void Note(string problem)
    {
        var (owner, member) = m_Last ?? (configuration.Tables, problem);
        m_Faults[(owner, member)] = m_Last is null || owner.ContainsKey(member)
            ? problem.TrimEnd('.')
            : $"it has no {member}";
    }

    private void FindIdle(JsonObject owner)
    {
        foreach (var (name, value) in owner)
            FindIdle(value!, (owner, name));
    }

    private void FindIdle(JsonNode value, (JsonObject Owner, string Member) place)
    {
        if (!m_Asked[place.Owner].All.Contains(place.Member)
            || m_Values.TryGetValue(value, out var plain) && !plain.IsTaken)
            m_Faults[place] = "nobody reads this";
        else if (value is JsonObject members)
            FindIdle(members);
        foreach (var item in value as JsonArray ?? [])
            FindIdle(item!, place);
    }

    private Dictionary<string, object?> Open(JsonObject written) => Watch(
        written, written.Select(member => KeyValuePair.Create(member.Key, Open(member.Value!, (written, member.Key)))));

    private object? Open(JsonNode value, (JsonObject Owner, string Member) place) => value switch
    {
        JsonObject members => Open(members),
        JsonArray items => items.Select(item => Open(item!, place)).ToList(),
        _ => m_Values[value] = new WatchedValue(
            Json.Parse(value.ToJsonString())!, problem => m_Faults[place] = problem),
    };

    private Dictionary<string, T> Watch<T>(JsonObject written, IEnumerable<KeyValuePair<string, T>> members)
    {
        var names = new AskedNames(name => m_Last = (written, name));
        var watched = new Dictionary<string, T>(members, names);
        // Only the dictionary itself has looked up names so far.
        names.All.Clear();
        m_Last = null;
        m_Asked[written] = names;
        return watched;
    }
}
