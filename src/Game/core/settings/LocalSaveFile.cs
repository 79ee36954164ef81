namespace Marrowick.Game;

/// <summary>What one player has seen on this device. Losing it costs a few badges.</summary>
public sealed class LocalSaveFile
{
    public HashSet<int> m_ViewedStorePackages = [];
    public HashSet<int> m_ViewedCompletedMementos = [];
    public HashSet<int> m_ViewedTownHallCustomizationsAvailable = [];

    /// <summary>Character id × 1000 + level.</summary>
    public HashSet<int> m_ViewedCharacterUpgrade = [];

    /// <summary>Journal entries seen, by character.</summary>
    public Dictionary<int, int> m_ViewedCharacterJournalEntries = [];

    /// <summary>In server milliseconds.</summary>
    public Dictionary<string, long> m_MapHardpointLastUsedTimes = [];

    public string m_MapVovadazTreasureClientId = "";

    /// <summary>The last one before it that was not blank.</summary>
    public string m_MapVovadazTreasureClientIdNonNull = "";
    public int m_MapVovadazTreasureServerId;

    /// <summary>In the order in which they came.</summary>
    public List<int> m_UnviewedCharacterSkinIds = [];
    public Dictionary<int, PlacementLimitState> m_ContentPlacementLimitStates = [];
}
