namespace Marrowick.Game;

/// <summary>Records what the player has already seen on this device, mostly for "new" badges.</summary>
public sealed class LocalSaveFile
{
    public HashSet<int> m_ViewedStorePackages = [];

    /// <summary>What the stores of the restaurants have offered at earlier visits.</summary>
    public HashSet<string> m_SeenStoreOffers = [];
    public HashSet<int> m_ViewedCompletedMementos = [];
    public HashSet<int> m_ViewedTownHallCustomizationsAvailable = [];

    /// <summary>Levels that characters could reach when the player saw them: id of the character × 1000 + level.</summary>
    public HashSet<int> m_ViewedCharacterUpgrade = [];

    /// <summary>Number of journal entries seen, by character.</summary>
    public Dictionary<int, int> m_ViewedCharacterJournalEntries = [];

    /// <summary>Server time in milliseconds.</summary>
    public Dictionary<string, long> m_MapHardpointLastUsedTimes = [];

    public string m_MapVovadazTreasureClientId = "";

    /// <summary>Last value of the field above that was not empty.</summary>
    public string m_MapVovadazTreasureClientIdNonNull = "";
    public int m_MapVovadazTreasureServerId;

    /// <summary>Ordered by arrival.</summary>
    public List<int> m_UnviewedCharacterSkinIds = [];
    public Dictionary<int, PlacementLimitState> m_ContentPlacementLimitStates = [];
}
