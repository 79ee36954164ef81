using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Statistics of the running level. Adding to a table modifies it in place and does not trigger systems.
/// </summary>
public static class LevelStatsUtils
{
    public static Group<GameEntity> LevelStatsEntityGroup =>
        Contexts.sharedInstance.game.GetGroup(GameMatcher.LevelStats);

    public static GameEntity? LevelStatsEntity => LevelStatsEntityGroup.GetSingleEntity();

    public static void AddToSuppliesOrdered(int supplyId, int quantity) =>
        Add(static stats => stats.suppliesOrdered, supplyId, quantity);

    public static void AddToCharactersSeen(int characterId, int quantity) =>
        Add(static stats => stats.charactersSeen, characterId, quantity);

    public static void AddToSuppliesServed(int supplyId, int quantity) =>
        Add(static stats => stats.suppliesServed, supplyId, quantity);

    public static void AddToStationsUsed(int stationId, int quantity) =>
        Add(static stats => stats.stationsUsed, stationId, quantity);

    public static int GetNumPartiesServed(GameContext context) =>
        context.GetGroup(GameMatcher.LevelStats).GetSingleEntity()?.levelStats.customersServed ?? 0;

    /// <summary>Replaces the component, which triggers the updates of goal bar, stars and score.</summary>
    public static void ReplaceLevelStats(GameEntity entity, LevelStatsComponent levelStats) =>
        entity.ReplaceComponent(GameComponentsLookup.LevelStats, levelStats);

    /// <summary>Sets every statistic that can be a goal to the given value.</summary>
    public static void SetToWinConditionTarget(LevelStatsComponent stats, int target)
    {
        var key = stats.charactersSeen.Keys.FirstOrDefault(1);
        stats.heartsCollectedPerCustomer[key] = stats.suppliesServed[key] = target;
        stats.colorMatches = stats.fastServiceBonuses = stats.heartsCollected = stats.coinsCollected = target;
        stats.customersServed = stats.customersServedAtMaxHappiness = target;
    }

    private static void Add(Func<LevelStatsComponent, Dictionary<int, int>> tableOf, int key, int quantity)
    {
        if (LevelStatsEntity is not { } entity)
        {
            DebugUtils.LogError("Level Stats Entity not found.");
            return;
        }
        var table = tableOf(entity.levelStats);
        table[key] = table.GetValueOrDefault(key) + quantity;
    }
}
