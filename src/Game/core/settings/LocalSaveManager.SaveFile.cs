/*
 * Keeps the current player's record in memory, answers all queries from it and writes it back
 * after changes. Methods that mark something as seen first check whether the record really
 * changes; if so they save, and some then raise an event through SaveAndTell. OpenSaveFile chooses
 * the file by player id: it runs in the constructor and again when the id is set or the player is
 * deleted. The record and its path belong together, since a save writes whatever is in memory to
 * the open path.
 */
namespace Marrowick.Game;

/// <summary>
/// Player's save file. Every change writes the whole file, except the times of map places, which are saved with the
/// next write.
/// </summary>
public sealed partial class LocalSaveManager
{
    /// <summary>
    /// The player id is appended to this. Before the first login there is none, so the bare prefix
    /// is itself the path of a file.
    /// </summary>
    private const string SavePath = "/savedata_";

    private LocalSaveFile m_LocalSaveFile = new();
    private string m_OpenPath = "";

    /// <summary>
    /// Finding the path needs the player id, whose key contains the base URL from HttpController,
    /// so that controller is used as soon as this object is created.
    /// </summary>
    public LocalSaveManager() => OpenSaveFile();

    public event Action? PackageViewedCountChangedEvent;

    public event Action? JournalEntriesViewedCountChangedEvent;

    public event Action? MementoViewedCountChangedEvent;

    public event Action? TownHallCustomizationViewedCountChangedEvent;

    public event Action? CharacterSkinsUnviewedCountChangedEvent;

    public bool IsStorePackageViewed(int packageId) => m_LocalSaveFile.m_ViewedStorePackages.Contains(packageId);

    public void MarkStorePackageAsViewed(int packageId) => MarkStorePackagesAsViewed([packageId]);

    public void MarkStorePackagesAsViewed(IEnumerable<int> packageIds)
    {
        // UnionWith does not tell whether it added anything, but the set can only grow, so the
        // counts show it. With 1 and 2 viewed, passing 2, 3 and 3 raises the count from 2 to 3 and
        // causes one write and one event; passing 2 alone causes neither.
        var count = m_LocalSaveFile.m_ViewedStorePackages.Count;
        m_LocalSaveFile.m_ViewedStorePackages.UnionWith(packageIds);
        if (m_LocalSaveFile.m_ViewedStorePackages.Count > count)
            SaveAndTell(PackageViewedCountChangedEvent);
    }

    public bool IsStoreOfferSeen(string offer) => m_LocalSaveFile.m_SeenStoreOffers.Contains(offer);

    public void MarkStoreOffersAsSeen(IEnumerable<string> offers)
    {
        var count = m_LocalSaveFile.m_SeenStoreOffers.Count;
        m_LocalSaveFile.m_SeenStoreOffers.UnionWith(offers);
        if (m_LocalSaveFile.m_SeenStoreOffers.Count > count)
            SaveLocalSaveFile();
    }

    /// <summary>
    /// Level 7 of character 12 is stored as 12007. Levels must stay within 0 to 999, as level 1000
    /// of character 12 would share 13000 with level 0 of character 13.
    /// </summary>
    public bool IsCharacterUpgradeViewed(int characterId, int upgradeLevel) =>
        m_LocalSaveFile.m_ViewedCharacterUpgrade.Contains(characterId * 1000 + upgradeLevel);

    public void MarkCharacterUpgradeViewed(int characterId, int upgradeLevel)
    {
        if (m_LocalSaveFile.m_ViewedCharacterUpgrade.Add(characterId * 1000 + upgradeLevel))
            SaveLocalSaveFile();
    }

    public int GetNumJournalEntriesViewed(int characterId) =>
        m_LocalSaveFile.m_ViewedCharacterJournalEntries.GetValueOrDefault(characterId);

    /// <summary>
    /// Stores the number without comparing it, so it may also go down, and even an unchanged number
    /// writes the file and raises the event.
    /// </summary>
    public void SetNumJournalEntriesViewed(int characterId, int numViewed)
    {
        m_LocalSaveFile.m_ViewedCharacterJournalEntries[characterId] = numViewed;
        SaveAndTell(JournalEntriesViewedCountChangedEvent);
    }

    public bool HasViewedCompletedMementos => m_LocalSaveFile.m_ViewedCompletedMementos.Count > 0;

    public bool IsCompletedMementoViewed(int mementoId) =>
        m_LocalSaveFile.m_ViewedCompletedMementos.Contains(mementoId);

    /// <summary>Returns false when it was seen before.</summary>
    public bool MarkCompletedMementoAsViewed(int mementoId)
    {
        if (!m_LocalSaveFile.m_ViewedCompletedMementos.Add(mementoId))
            return false;
        SaveAndTell(MementoViewedCountChangedEvent);
        return true;
    }

    public bool IsCompletedTownHallCustomizationViewed(int mapItemId) =>
        m_LocalSaveFile.m_ViewedTownHallCustomizationsAvailable.Contains(mapItemId);

    public void MarkCompletedTownHallCustomizationAsViewed(int mapItemId)
    {
        if (m_LocalSaveFile.m_ViewedTownHallCustomizationsAvailable.Add(mapItemId))
            SaveAndTell(TownHallCustomizationViewedCountChangedEvent);
    }

    /// <summary>
    /// Returns 0 for a place that has no stored time.
    /// </summary>
    public long GetMapHardpointLastUsedTime(string hardpointKey) =>
        m_LocalSaveFile.m_MapHardpointLastUsedTimes.GetValueOrDefault(hardpointKey);

    /// <summary>Does not write the file, as the map sets these times continuously.</summary>
    public void SetMapHardpointLastUsedTime(string hardpointKey, long time) =>
        m_LocalSaveFile.m_MapHardpointLastUsedTimes[hardpointKey] = time;

    public void CleanAndSaveMapHardpoints(long deleteKeysBeforeTime)
    {
        var times = m_LocalSaveFile.m_MapHardpointLastUsedTimes;
        // Loops over a copy, as entries are removed on the way. A time equal to the limit is kept:
        // with a limit of 500, 499 goes and 500 stays.
        foreach (var (key, time) in times.ToArray())
        {
            if (time < deleteKeysBeforeTime)
                times.Remove(key);
        }
        // Saves even if nothing was removed, because times set since the last write exist only in
        // memory.
        SaveLocalSaveFile();
    }

    public string GetMapVovadazTreasureClientId() => m_LocalSaveFile.m_MapVovadazTreasureClientId;

    /// <summary>Returns the previous position.</summary>
    public string GetMapVovadazTreasureClientIdNonNull() => m_LocalSaveFile.m_MapVovadazTreasureClientIdNonNull;

    public void SetMapVovadazTreasureClientId(string clientId)
    {
        // The old id must be kept before it is overwritten, and a blank one does not replace the
        // kept id. After setting A, blank and B in turn, the current id is B and the previous one
        // is still A.
        if (!string.IsNullOrWhiteSpace(m_LocalSaveFile.m_MapVovadazTreasureClientId))
            m_LocalSaveFile.m_MapVovadazTreasureClientIdNonNull = m_LocalSaveFile.m_MapVovadazTreasureClientId;
        m_LocalSaveFile.m_MapVovadazTreasureClientId = clientId;
        SaveLocalSaveFile();
    }

    public int GetMapVovadazTreasureServerId() => m_LocalSaveFile.m_MapVovadazTreasureServerId;

    public void SetMapVovadazTreasureServerId(int serverId)
    {
        m_LocalSaveFile.m_MapVovadazTreasureServerId = serverId;
        SaveLocalSaveFile();
    }

    public int GetNumCharacterSkinsUnviewed() => m_LocalSaveFile.m_UnviewedCharacterSkinIds.Count;

    public bool IsCharacterSkinIdUnviewed(int skinId) => m_LocalSaveFile.m_UnviewedCharacterSkinIds.Contains(skinId);

    public void MarkCharacterSkinIdAsUnviewed(int skinId)
    {
        // The ids are in a list, which would accept duplicates. Each id must occur once, because
        // marking it as viewed removes a single entry and the count is the list's length.
        if (IsCharacterSkinIdUnviewed(skinId))
            return;
        m_LocalSaveFile.m_UnviewedCharacterSkinIds.Add(skinId);
        SaveAndTell(CharacterSkinsUnviewedCountChangedEvent);
    }

    public void MarkCharacterSkinIdAsViewed(int skinId)
    {
        if (m_LocalSaveFile.m_UnviewedCharacterSkinIds.Remove(skinId))
            SaveAndTell(CharacterSkinsUnviewedCountChangedEvent);
    }

    /// <summary>Null when no content under this limit was ever shown.</summary>
    public PlacementLimitState? GetContentPlacementLimitState(int placementLimitId) =>
        m_LocalSaveFile.m_ContentPlacementLimitStates.GetValueOrDefault(placementLimitId);

    /// <summary>Counts per calendar day of the given time.</summary>
    public void MarkContentPlacementLimitsAsShown(
        IReadOnlyCollection<PlacementLimit?>? placementLimits, DateTime timeShown)
    {
        // Drops null entries and treats a null collection as empty. A limit that occurs twice is
        // counted twice.
        var shown = (placementLimits ?? []).OfType<PlacementLimit>().ToArray();
        foreach (var limit in shown)
        {
            var states = m_LocalSaveFile.m_ContentPlacementLimitStates;
            if (!states.TryGetValue(limit.id, out var state))
                states[limit.id] = state = new PlacementLimitState();
            // Has to be compared before the last time is replaced below. Two showings on Monday
            // and one on Tuesday give 1 for today and 3 for ever. The daily number is reset only
            // here, so until the next showing it still belongs to the day of the last one.
            if (state.lastShownTime.Date != timeShown.Date)
                state.numTimesShownToday = 0;
            state.numTimesShownToday++;
            state.numTimesShownEver++;
            state.lastShownTime = timeShown;
        }
        if (shown.Length > 0)
            SaveLocalSaveFile();
    }

    public void SaveLocalSaveFile() => Save(m_OpenPath, m_LocalSaveFile);

    /// <summary>
    /// The path stays open, so the next change creates the file again.
    /// </summary>
    public void DEBUG_Clear()
    {
        TryDelete(m_OpenPath);
        m_LocalSaveFile = new LocalSaveFile();
    }

    private string GetSaveDataPath() => SavePath + GetPlayerId();

    /// <summary>
    /// Opens the file of the current player. Data from before the first login goes to the first player who logs in.
    /// </summary>
    private void OpenSaveFile()
    {
        var path = GetSaveDataPath();
        // The same player keeps the record in memory, including map times that are not written
        // yet.
        if (path == m_OpenPath)
            return;
        // Must be read before the path changes. When player 42 logs in first, the open path is
        // still the bare prefix. If 42 already has a file, that one is used; otherwise the record
        // in memory is saved as the file of 42. On a change from 42 to 7 without a file, 7 gets an
        // empty record instead of the data of 42.
        var isFirstLogin = m_OpenPath == SavePath;
        m_OpenPath = path;
        if (TryLoad<LocalSaveFile>(path) is { } saved)
            m_LocalSaveFile = saved;
        else if (isFirstLogin)
            SaveLocalSaveFile();
        else
            m_LocalSaveFile = new LocalSaveFile();
        if (isFirstLogin)
            TryDelete(SavePath);
    }

    private void SaveAndTell(Action? changed)
    {
        // Listeners run after the record has changed, so they can query the new state. They are
        // told even if writing fails, as Save catches the exception and only logs it.
        SaveLocalSaveFile();
        InvokeUtils.ProtectedInvoke(changed);
    }
}
