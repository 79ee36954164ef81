using System.Text.Json.Nodes;

namespace Marrowick.Content;

/// <summary>Rules that features can set for their tables.</summary>
internal sealed partial class ConfigurationCheck
{
    /// <summary>Members that hold row ids, and the table they refer to.</summary>
    private readonly Dictionary<string, string> m_Tables = [];
    private readonly HashSet<string> m_NamesAll = [];

    /// <summary>Types of items, and the table that their ids refer to.</summary>
    private readonly Dictionary<string, string?> m_Items = [];

    /// <summary>Members that nest rows of a table in other rows of it.</summary>
    private readonly HashSet<string> m_PartMembers = [];

    /// <summary>Rows of the same table that are nested in each row.</summary>
    private readonly Dictionary<JsonNode, HashSet<JsonNode>> m_Parts = [];

    private readonly Dictionary<string, (int Least, int Most)> m_Lengths = [];
    private readonly HashSet<string> m_AboveZero = [];
    private readonly List<Action<JsonObject>> m_RowChecks = [];
    private readonly Dictionary<string, Action<JsonValue>> m_ValueChecks = [];
    private readonly List<Action> m_LastSteps = [];

    /// <summary>Declares members that hold one or several ids of the table's rows. Ids below 1 mean none.</summary>
    public void References(string table, params string[] members)
    {
        foreach (var member in members)
        {
            if (!m_Tables.TryAdd(member, table) && m_Tables[member] != table)
                throw new InvalidOperationException($"{member} names rows of {m_Tables[member]}, and of {table}.");
        }
    }

    /// <summary>Like <see cref="References"/>, and every row of the table must be referred to at least once.</summary>
    public void ReferencesToAll(string table, string member)
    {
        References(table, member);
        m_NamesAll.Add(member);
    }

    /// <summary>Like <see cref="References"/>, and no row may contain itself.</summary>
    public void Parts(string table, params string[] members)
    {
        References(table, members);
        m_PartMembers.UnionWith(members);
    }

    /// <summary>Declares the table for the ids of an item type, such as a reward or price.</summary>
    public void Items(string type, string table) => m_Items[type] = table;

    /// <summary>Declares an item type whose ids are built into the game.</summary>
    public void ItemsWithoutTable(string type) => m_Items[type] = null;

    /// <summary>Limits the number of entries of a list.</summary>
    public void Length(string list, int least, int most = int.MaxValue) => m_Lengths[list] = (least, most);

    /// <summary>Declares numbers that must be positive, such as divisors.</summary>
    public void AboveZero(params string[] members) => m_AboveZero.UnionWith(members);

    /// <summary>Checks names that the game would silently ignore if it did not know them.</summary>
    public void Names(string table, string member, Func<string, bool> isKnown) => AtEnd(() =>
    {
        foreach (var name in RowsOf(table).Select(row => row![member]!))
        {
            if (!isKnown(name.ToString()))
                Report(name, $"the game knows no {name}");
        }
    });

    /// <summary>Runs a check on every row of all tables, nested rows included.</summary>
    public void EachRow(Action<JsonObject> check) => m_RowChecks.Add(check);

    /// <param name="member">Member that holds the value or a list of values.</param>
    public void EachValue(string member, Action<JsonValue> check) =>
        m_ValueChecks[member] = m_ValueChecks.GetValueOrDefault(member) + check;

    public void AtEnd(Action check) => m_LastSteps.Add(check);
}
