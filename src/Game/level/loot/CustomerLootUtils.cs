/*
 * Turns coins, hearts, tokens and event points into inventory items below an entity. Coins and
 * hearts take the same path: the base amount is raised first by the win condition bonus and then
 * by the station, and the surplus over the base becomes a second item. Each part also yields
 * project points, which TryAddProjectPoints drops unless they are the level's goal. The station is
 * searched from the entity that receives the loot, so that entity must already be linked below it.
 * TryAddInstantLoot runs the same steps on a new entity and marks it as tapped.
 */
using static Marrowick.Game.InventoryFilterUtils;

namespace Marrowick.Game;

/// <summary>
/// Converts earnings into inventory items. Bonuses are separate items, so that they can be displayed.
/// </summary>
public static partial class CustomerLootUtils
{
    public static Level.WinConditionType Goal => WinConditionUtils.GetWinConditionTypeForLevel(
        LevelSelectionController.Instance.SelectedLevel, Level.WinConditionType.Coins);

    /// <summary>Returns whether the amounts that somebody has paid still rise at a table or bed, or soon will.</summary>
    public static bool ShowsPay(GameEntity table, GameContext context) => Array.Exists(
        context.GetGroup(GameMatcher.InGameNotification).GetEntities(),
        note => note.hasSpawnLocation && note.spawnLocation.parentTransform is var place && place != null
            && GameNodeUtils.FindLinkedSceneParent(place.SceneObject, static found => found.hasCustomerStation) == table);

    public static void AddCustomerEarningsLootToLootable(GameEntity customer, GameContext context)
    {
        // Checked before the earnings are taken, because GetAndRemovePendingEarnings clears them
        // and they would be lost without a place to go.
        if (customer.hasLootable)
            AddBaseAndBonusCoins(customer, context, GetAndRemovePendingEarnings(customer));
    }

    public static int GetAndRemovePendingEarnings(GameEntity entity)
    {
        var earnings = CustomerUtils.GetPendingEarnings(entity);
        if (earnings <= 0)
            return 0;
        // Cleared before they are returned, so a second call gets 0 and the same bill cannot
        // become loot twice.
        entity.ReplaceCustomerPendingEarnings(0);
        return earnings;
    }

    public static void AddBaseAndBonusCoins(GameEntity inventoryRoot, GameContext context, int baseCoins)
    {
        // If 100 coins grow to 180, the items hold 100 and 80. A bonus of 0 creates no item.
        Add(BaseCoinFilter, baseCoins);
        Add(BonusCoinFilter, GetTotalCoins(inventoryRoot, context, baseCoins) - baseCoins);

        void Add(InventoryItemComponent sort, int coins)
        {
            IncreaseInventoryInChild(inventoryRoot, context, sort, coins);
            var points = NIPProjectPointUtils.CalculateCoinPoints(coins, withStreak: false);
            TryAddProjectPoints(inventoryRoot, context, points, instant: false, sort.bonusType);
        }
    }

    public static void AddBaseAndBonusHearts(int partyId, GameEntity inventoryRoot, GameContext context, int baseHearts)
    {
        Add(InventoryBonusType.Base, baseHearts);
        Add(InventoryBonusType.Bonus, GetTotalHearts(inventoryRoot, context, baseHearts) - baseHearts);

        void Add(InventoryBonusType sort, int hearts)
        {
            // Hearts are kept apart by party id, whereas tokens use the party's index.
            IncreaseInventoryInChild(inventoryRoot, context, Filter(InventoryType.Heart, partyId, sort), hearts);
            var points = NIPProjectPointUtils.CalculateHeartPoints(hearts, withStreak: false);
            TryAddProjectPoints(inventoryRoot, context, points, instant: false, sort);
        }
    }

    /// <summary>Returns the coins including bonuses, first for boosts, then for the station. 0 stays 0.</summary>
    public static int GetTotalCoins(GameEntity childOfStation, GameContext context, int baseCoins)
    {
        if (baseCoins < 1)
            return 0;
        var coins = TryAddWinConditionBonus(InventoryType.Currency, CoinFilter.id, baseCoins);
        // The station multiplies the boosted amount. At a multiplier of 1.1, 20 coins give 22 - 20
        // = 2 extra, while 3 coins give 3.3, which rounds to 3, so the minimum of 1 applies and
        // the total is 4.
        return coins + GetStationBonusCoins(childOfStation, context, coins);
    }

    /// <inheritdoc cref="GetTotalCoins"/>
    public static int GetTotalHearts(GameEntity childOfStation, GameContext context, int baseHearts) => baseHearts < 1
        ? 0
        : MultiplyHeartsByStation(childOfStation, context, TryAddWinConditionBonus(InventoryType.Heart, 0, baseHearts));

    /// <summary>
    /// Returns the whole quantity after the bonus, not the surplus; GetTotalCoins builds on that.
    /// </summary>
    public static int TryAddWinConditionBonus(InventoryType type, int refId, int quantity) =>
        WinConditionLootBonus.Instance.TryMultiplyLoot(type, refId, quantity);

    /// <summary>Returns the station's bonus, which is at least 1 for any multiplier above 1.</summary>
    public static int GetStationBonusCoins(GameEntity childOfStation, GameContext context, int baseCoins) =>
        baseCoins > 0 && StationUtils.FindParentLevel(childOfStation, context) is { coinMultiplier: > 1 } level
            ? Math.Max(MathUtils.RoundFloat(level.coinMultiplier * baseCoins) - baseCoins, 1)
            : 0;

    public static int MultiplyHeartsByStation(GameEntity childOfStation, GameContext context, int baseHearts) =>
        StationUtils.MultiplyHearts(StationUtils.FindParentLevel(childOfStation, context), baseHearts);

    public static void IncreaseCustomerToken(
        GameEntity inventoryRoot, GameContext context, int partyIndex, int amount) =>
        IncreaseInventoryInChild(inventoryRoot, context, Filter(InventoryType.CustomerToken, partyIndex), amount);

    public static void IncreaseCustomerMaxHappinessToken(
        GameEntity inventoryRoot, GameContext context, int partyIndex, int amount) =>
        IncreaseInventoryInChild(
            inventoryRoot, context, Filter(InventoryType.CustomerMaxHappinessToken, partyIndex), amount);

    public static bool IsCurrentWinConditionProjectPoints() => Goal == Level.WinConditionType.ProjectPoints;

    /// <summary>
    /// Adds event points for display. They are excluded from the statistics, which count the underlying actions.
    /// </summary>
    /// <param name="instant">True to collect the points at once instead of with the pile.</param>
    public static void TryAddProjectPoints(
        GameEntity? dropper, GameContext context, int points, bool instant, InventoryBonusType bonusType)
    {
        // Callers may pass 0 points or no dropper and need not check the goal themselves.
        if (dropper is null || points <= 0 || !IsCurrentWinConditionProjectPoints())
            return;
        var sort = bonusType switch
        {
            InventoryBonusType.Bonus => BonusProjectPointsFilter,
            InventoryBonusType.Chain => ChainProjectPointsFilter,
            _ => BaseProjectPointsFilter,
        };
        // Not null, as only an amount of 0 yields null and the points are positive here.
        var item = IncreaseInventoryInChild(dropper, context, sort, points)!;
        // Both amounts rise together: adding 30 and then 20 gives a quantity of 50, of which 50
        // are excluded. IncreaseInventoryInChild carries the earlier 30 over.
        item.inventoryItem.quantityExcludedFromStats += points;
        if (instant)
            AutoTapLootRoot(item);
    }

    /// <summary>Adds loot that is collected in the same frame. Hearts can only come from a party.</summary>
    public static GameEntity? TryAddInstantLoot(
        GameEntity? dropper, GameContext context, int instantCoins, int instantHearts)
    {
        // Hearts above 0 also prove that customerParty exists where its party id is read below.
        var hearts = dropper is { hasCustomerParty: true } ? instantHearts : 0;
        if (dropper is null || instantCoins < 1 && hearts < 1)
            return null;
        var loot = context.CreateEntity();
        // Must come before the amounts are added, since the station's multiplier is found through
        // the parents.
        GameNodeUtils.Add(dropper, loot, context);
        if (instantCoins > 0)
            AddBaseAndBonusCoins(loot, context, instantCoins);
        if (hearts > 0)
            AddBaseAndBonusHearts(dropper.customerParty.partyId, loot, context, hearts);
        AutoTapLootRoot(loot);
        return loot;
    }
}
