/*
 * Picks a picture in two steps: FindThing looks up the object named by the goal's refId in the
 * configuration, and Find falls back to a fixed icon for the goal type when that gives null.
 */
namespace Marrowick.Game;

/// <summary>Pictures for goals: the object that a goal is about, or an icon for its type.</summary>
public static class GoalPictures
{
    private static StaticConfigController Config => StaticConfigController.Instance;

    /// <summary>
    /// Types without their own entry end at goal-happiness. That includes ServeSupply and the boost
    /// types when their lookup fails, whereas LevelSupply then gets goal-upgrade.
    /// </summary>
    public static AssetInfo Find(DailyGoal goal) => FindThing(goal) ?? new AssetInfo("bundle_goals", goal.type switch
    {
        DailyGoalType.ChangeMapItem => "goal-hammer",
        DailyGoalType.ColorMatchCustomer => "goal-colours",
        DailyGoalType.EarnStars or DailyGoalType.SpendPercentOfStars => "goal-star",
        DailyGoalType.BuyUpgrades or DailyGoalType.LevelStation or DailyGoalType.LevelSupply => "goal-upgrade",
        DailyGoalType.LevelCharacter or DailyGoalType.ServeCharacter => "goal-heart",
        DailyGoalType.EarnCoinsInVenue => "goal-coins",
        DailyGoalType.PlayEventLevel => "goal-event",
        DailyGoalType.PurchaseDailyDeal => "goal-deal",
        DailyGoalType.TriggerBriskoMode => "goal-brisko",
        DailyGoalType.UnlockSupply => "goal-van",
        DailyGoalType.ServeMaxHappinessCustomers => "goal-delighted",
        _ => "goal-happiness",
    });

    /// <summary>
    /// The type decides which table refId belongs to. A missing entry gives null through the ?.
    /// chain instead of failing, and EarnCoinsInVenue outside a Cooking set also gives null, so it
    /// gets goal-coins.
    /// </summary>
    private static AssetInfo? FindThing(DailyGoal goal) => goal.type switch
    {
        DailyGoalType.ServeSupply or DailyGoalType.LevelSupply => Config.GetSupplyById(goal.refId)?.GetLevel(1)?.storeIcon,
        DailyGoalType.EarnCoinsInVenue when goal.goalSetType == DailyGoalSet.Type.Cooking =>
            Config.GetCurrencyById((int)StaticConfig.CurrencyType.TruckBucks)?.GetIcon(),
        DailyGoalType.LevelStation => Config.GetStationById(goal.refId)?.GetFirstLevel()?.storeIcon,
        DailyGoalType.UseBoost or DailyGoalType.UsePercentOfBoost or DailyGoalType.UsePercentOfPreGameBoost
            or DailyGoalType.UsePercentOfMicroBoost => Config.GetBoostById(goal.refId)?.GetIcon(),
        _ => null,
    };
}
