using System.Text.Json.Nodes;

namespace Marrowick.Content;

/// <summary>What features can say of their tables.</summary>
internal sealed partial class ConfigurationCheck
{
    /// <summary>Members that name rows by their ids, and the table of those.</summary>
    private readonly Dictionary<string, string> m_Tables = [];
    private readonly HashSet<string> m_NamesAll = [];

    /// <summary>Types of items, and the table of what they refer to.</summary>
    private readonly Dictionary<string, string?> m_Items = [];

    /// <summary>Members by which a row has others of its table in it, or lies in them.</summary>
    private readonly HashSet<string> m_PartMembers = [];

    /// <summary>What such rows have in them.</summary>
    private readonly Dictionary<JsonNode, HashSet<JsonNode>> m_Parts = [];

    private readonly Dictionary<string, (int Least, int Most)> m_Lengths = [];
    private readonly HashSet<string> m_AboveZero = [];
    private readonly List<Action<JsonObject>> m_RowChecks = [];
    private readonly Dictionary<string, Action<JsonValue>> m_ValueChecks = [];
    private readonly List<Action> m_LastSteps = [];

    /// <summary>These members name rows of the table by their ids, one or a list. Ids below 1 name none.</summary>
    public void References(string table, params string[] members)
    {
        foreach (var member in members)
        {
            if (!m_Tables.TryAdd(member, table) && m_Tables[member] != table)
                throw new InvalidOperationException($"{member} names rows of {m_Tables[member]}, and of {table}.");
        }
    }

    /// <summary>The same, and together they name all rows: what nobody makes, serves or visits was forgotten.</summary>
    public void ReferencesToAll(string table, string member)
    {
        References(table, member);
        m_NamesAll.Add(member);
    }

    /// <summary>The same, and no row may be part of itself.</summary>
    public void Parts(string table, params string[] members)
    {
        References(table, members);
        m_PartMembers.UnionWith(members);
    }

    /// <summary>Items of this type, which are given and paid, have the id of a row of the table.</summary>
    public void Items(string type, string table) => m_Items[type] = table;

    /// <summary>The game knows the ids of this type by itself.</summary>
    public void ItemsWithoutTable(string type) => m_Items[type] = null;

    /// <summary>How many entries a list has.</summary>
    public void Length(string list, int least, int most = int.MaxValue) => m_Lengths[list] = (least, most);

    /// <summary>Numbers that something is divided by, or that make no sense as a zero.</summary>
    public void AboveZero(params string[] members) => m_AboveZero.UnionWith(members);

    /// <summary>The game takes a name that it does not know for none, without a word.</summary>
    public void Names(string table, string member, Func<string, bool> isKnown) => AtEnd(() =>
    {
        foreach (var name in RowsOf(table).Select(row => row![member]!))
        {
            if (!isKnown(name.ToString()))
                Report(name, $"the game knows no {name}");
        }
    });

    /// <summary>Of all tables, and those in other rows too.</summary>
    public void EachRow(Action<JsonObject> check) => m_RowChecks.Add(check);

    /// <param name="member">That which holds the value, at once or in a list.</param>
    public void EachValue(string member, Action<JsonValue> check) =>
        m_ValueChecks[member] = m_ValueChecks.GetValueOrDefault(member) + check;

    public void AtEnd(Action check) => m_LastSteps.Add(check);
}
