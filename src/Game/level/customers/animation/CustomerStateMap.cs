using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Animations for customer states that do not use the animation of the same name.</summary>
public sealed class CustomerStateMap : DataAsset
{
    [Authored] internal CustomerStateLink[] m_Links = [];

    private Dictionary<CustomerState, string>? m_Aliases;

    public CustomerStateLink[] Links => m_Links;

    public Dictionary<CustomerState, string> Aliases => m_Aliases ??=
        Tabulate(m_Links.Select(link => (link.customerState, link.alias)), "CustomerStateMap.get_Aliases");

    public string? GetAlias(CustomerState state) => Aliases.GetValueOrDefault(state);

    public void Override(Dictionary<CustomerState, string> overwrittenAliases)
    {
        foreach (var link in m_Links)
            overwrittenAliases[link.customerState] = link.alias;
    }

    /// <summary>Builds the table. If a state has several names, the last one is used.</summary>
    internal static Dictionary<CustomerState, string> Tabulate(
        IEnumerable<(CustomerState State, string Name)> links, string reporter)
    {
        var names = new Dictionary<CustomerState, string>();
        foreach (var (state, name) in links)
        {
            if (names.ContainsKey(state))
                DebugUtils.LogError($"{reporter}: Duplicates state {state}");
            names[state] = name;
        }
        return names;
    }

    public struct CustomerStateLink
    {
        public CustomerState customerState;
        public string alias;
    }
}
