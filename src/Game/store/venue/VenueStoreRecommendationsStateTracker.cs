/*
 * Captures the statistics of a level when PerformEndLevelSystem reports its end, and holds them in
 * memory as one record. StoreStats reads them from the level stats entity, adds the selected
 * level's ids and passes them to SetLastLevelPlayedStats. Only the latest level is kept, until
 * another replaces it or ClearLastLevelPlayedStats drops it.
 */
namespace Marrowick.Game;

/// <summary>Keeps the statistics of the last shift until the store is visited, for its advice.</summary>
public sealed class VenueStoreRecommendationsStateTracker : ASingleton<VenueStoreRecommendationsStateTracker>
{
    /// <summary>
    /// Levels are recorded only from here on, so the instance must exist before a level ends.
    /// </summary>
    public VenueStoreRecommendationsStateTracker() => PerformEndLevelSystem.OnLevelEnd += StoreStats;

    /// <summary>Null when no shift has ended since the last visit.</summary>
    public LevelStats? LastLevelPlayedStats { get; private set; }

    /// <summary>
    /// Replaces the whole record; the dictionaries are kept by reference, not copied.
    /// </summary>
    public void SetLastLevelPlayedStats(
        IReadOnlyDictionary<int, int> suppliesOrdered, IReadOnlyDictionary<int, int> stationsUsed,
        IReadOnlyDictionary<int, int> charactersSeen, LevelInfo levelInfo, int heartsEarned, int coinsEarned) =>
        LastLevelPlayedStats = new LevelStats(
            suppliesOrdered, stationsUsed, charactersSeen, levelInfo, heartsEarned, coinsEarned);

    public void ClearLastLevelPlayedStats() => LastLevelPlayedStats = null;

    public override void Destroy()
    {
        PerformEndLevelSystem.OnLevelEnd -= StoreStats;
        base.Destroy();
    }

    /// <summary>
    /// Needs both the stats and a selected level. If either is missing, it logs an error and the
    /// earlier record stays in place.
    /// </summary>
    private void StoreStats()
    {
        var selection = LevelSelectionController.Instance;
        if (LevelStatsUtils.LevelStatsEntity is { hasLevelStats: true, levelStats: var stats }
            && selection.SelectedLevel is { } level)
            SetLastLevelPlayedStats(
                stats.suppliesOrdered, stats.stationsUsed, stats.charactersSeen,
                new LevelInfo(level.venueId, level.chapterId, level.id), stats.heartsCollected, stats.coinsCollected);
        else
            DebugUtils.LogError("Trying to store level stats but the Level Stats Entity was not found");
    }

    /// <summary>Counts refer to the level's own ids.</summary>
    public sealed record LevelStats(
        IReadOnlyDictionary<int, int> SuppliesOrdered, IReadOnlyDictionary<int, int> StationsUsed,
        IReadOnlyDictionary<int, int> CharactersSeen, LevelInfo LevelInfo, int HeartsEarned, int CoinsEarned)
    {
        /// <summary>
        /// An id that is not in the dictionary counts as 0.
        /// </summary>
        public int GetNumSuppliesOrdered(int supplyId) => SuppliesOrdered.GetValueOrDefault(supplyId);

        public int GetNumCharactersSeen(int characterId) => CharactersSeen.GetValueOrDefault(characterId);
    }
}
