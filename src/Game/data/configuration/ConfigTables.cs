namespace Marrowick.Game;

/// <summary>The tables of a configuration by their keys, read from a document or put together from two others.</summary>
public sealed class ConfigTables
{
    private readonly Dictionary<string, object> m_Tables = [];
    private readonly DictParser? m_Parser;
    private readonly ConfigTables? m_Base;
    private readonly ConfigTables? m_Overrides;

    public ConfigTables(DictParser parser) => m_Parser = parser;

    public ConfigTables(ConfigTables baseTables, ConfigTables overrides)
    {
        m_Base = baseTables;
        m_Overrides = overrides;
    }
}
