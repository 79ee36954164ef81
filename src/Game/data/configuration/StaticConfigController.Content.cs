/*
 * Answers questions about characters, town items, events, mementos, daily rewards and episodes
 * from the session's configuration. Methods that go through All call EnsureValid first: with no
 * configuration they log an error, or stay silent during a reset, and then work on an empty
 * sequence. Those that read Config directly give their fallback without any report. Nothing is
 * cached here, so each call reads the current Config afresh. The reward id methods feed
 * StaticConfigHttpController, which runs them after Init has set Config.
 */
namespace Marrowick.Game;

/// <summary>Characters, avatar items, town, events and mementos.</summary>
public sealed partial class StaticConfigController
{
    /// <summary>
    /// Spreads the table into a new array, so a caller may sort it freely; its elements are still
    /// the configuration's own records, and changing one changes what other lookups return.
    /// </summary>
    public Character[] GetAllCharacters() => [.. All(static config => config.characters)];

    public List<AvatarItem> GetAllAvatarItems() => [.. All(static config => config.avatarItems)];

    public AvatarSet[] GetAllAvatarSets() => [.. All(static config => config.avatarSets)];

    public List<MapItemSet> GetMapItemSets() => [.. All(static config => config.mapItemSets)];

    public List<Memento> GetMementos() => [.. All(static config => config.mementos)];

    public Character.Skin? GetCharacterSkinById(int skinId) =>
        ObjectWithIntIdUtils.FindOrNull(
            skinId, All(static config => config.characters).SelectMany(character => character.skins));

    public Character? GetCharacterBySkinId(int skinId) =>
        All(static config => config.characters).FirstOrDefault(character => HasSkin(character, skinId));

    public Character? GetCharacterByTypeAndSkinId(Character.Type type, int skinId) =>
        All(static config => config.characters)
            .FirstOrDefault(character => character.type == type && HasSkin(character, skinId));

    public Neighborhood? FindNeighborhoodForCurrencyWithId(int currencyId) =>
        All(static config => config.neighborhoods)
            .FirstOrDefault(neighborhood => neighborhood.starCurrencyId == currencyId);

    /// <summary>Searches only current and upcoming events.</summary>
    public LTEvent? FindLTEventForCurrencyWithId(int currencyId) =>
        All(static config => config.ltEvents).FirstOrDefault(ltEvent =>
            (ltEvent.currencyId == currencyId || ltEvent.starCurrencyId == currencyId)
            && ltEvent.GetCurrentInstance() is not null);

    /// <summary>
    /// Items are stored inside their groups, so the groups are scanned for the key; if two held the
    /// same id, the first in table order would win.
    /// </summary>
    public MapItemGroup? GetMapItemGroupForMapItemId(int mapItemId) =>
        All(static config => config.mapItemGroups).FirstOrDefault(group => group.mapItems.ContainsKey(mapItemId));

    /// <summary>
    /// The indexer cannot miss, because the group was chosen for containing this id; without a
    /// group the result is null.
    /// </summary>
    public MapItem? GetMapItemById(int id) => GetMapItemGroupForMapItemId(id)?.mapItems[id];

    public List<MapItemGroup> GetMapItemGroupsWithItemsInCategory(int categoryId) =>
        [.. All(static config => config.mapItemGroups).Where(group => group.ContainsItemInCategory(categoryId))];

    /// <summary>Returns 0 for designs without a bonus.</summary>
    public int GetMapItemPrestigeBonusPercent(int mapItemId) =>
        Config?.mapPrestigeItems.FirstOrDefault(item => item.mapItemId == mapItemId)?.bonusPercent ?? 0;

    public Memento? GetMementoForAvatarSet(AvatarSet avatarSet) =>
        Config?.mementos.Values.FirstOrDefault(
            memento => memento.type == MementoType.CompleteAvatarSet && memento.refId == avatarSet.id);

    public bool LimitedTimeMementoActive() => LimitedTimeMementos.Any();

    /// <summary>Returns a date in Unix milliseconds, despite the name, or 0 when none expires.</summary>
    public long TimeToFirstMementoExpiration() =>
        LimitedTimeMementos.Select(memento => memento.endDate).DefaultIfEmpty(0).Min();

    public EpisodeConfig? GetFirstActiveEpisodeConfig() =>
        GetFirstActiveEpisodeConfig(ServerTimeController.Instance.GetServerDateTime());

    /// <summary>
    /// Episodes are tested in stored order, so when two are active at once the earlier entry wins.
    /// </summary>
    public EpisodeConfig? GetFirstActiveEpisodeConfig(DateTime now)
    {
        foreach (var episode in EnsureValid() ? Config!.episodes : [])
        {
            if (episode.IsEpisodeActive(now))
                return episode;
        }
        return null;
    }

    /// <summary>Returns -1 for an unknown day. Later rows for the same day win.</summary>
    public int GetRewardIdForDailyDripDay(int dripId, int dayNum) =>
        Config?.dailyDripDays.GetValueOrDefault(dripId)?.FindLast(day => day.dayNum == dayNum)?.rewardId ?? -1;

    /// <summary>May include ids of unknown rewards.</summary>
    public List<int> GetCharacterRewardIds() =>
        [.. All(static config => config.characters)
            .SelectMany(character => character.levels)
            .Select(level => level.rewardId)
            .Distinct()];

    /// <summary>
    /// Example: conditions with reward ids 0, 12, 12 and 7 yield 12 and 7, because Rewards drops
    /// ids below 1 before removing repeats.
    /// </summary>
    public List<int> GetLevelWinConditionRewardIds() =>
        Rewards(AllChapters
            .SelectMany(chapter => chapter.levels.Values)
            .SelectMany(level => level.winConditions)
            .Select(condition => condition.rewardId));

    public List<int> GetChapterProgressRewardIds() =>
        Rewards(AllChapters
            .SelectMany(chapter => chapter.questChapterProgressRewards)
            .Select(reward => reward.rewardId));

    public List<int> GetAvatarSetRewardIds() => Rewards(GetAllAvatarSets().Select(set => set.rewardId));

    /// <summary>
    /// Evaluated anew on each read, over a fresh copy from GetMementos; keep the result in a list
    /// if it is needed twice.
    /// </summary>
    private IEnumerable<Memento> LimitedTimeMementos =>
        GetMementos().Where(memento => memento.IsLimitedTime() && memento.IsValid(true));

    /// <summary>
    /// Covers chapters of every type, episodes included, so reward ids gathered from it are not
    /// limited to the story.
    /// </summary>
    private IEnumerable<Chapter> AllChapters =>
        All(static config => config.venues).SelectMany(venue => venue.chapters.Values);

    /// <summary>
    /// Requires a skins array: Array.Exists throws on null, while an empty array gives false.
    /// </summary>
    private static bool HasSkin(Character character, int skinId) =>
        Array.Exists(character.skins, skin => skin.id == skinId);

    /// <summary>Removes duplicates and invalid ids.</summary>
    private static List<int> Rewards(IEnumerable<int> ids) => [.. ids.Where(id => id > 0).Distinct()];
}
