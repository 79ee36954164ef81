/*
 * Sends Brisko points from a guest or station to the meter and books them on the earning entity on
 * arrival. Add checks whether points can be earned and starts the flight; its local function Land
 * runs at the end and stores the amount in a component. AddPointsForOrderInCookingLevel picks the
 * amount for an order and passes it to Add.
 */
namespace Marrowick.Game;

/// <summary>Points for the Brisko meter, earned by good service.</summary>
public static class BriskoPointsUtils
{
    /// <summary>Adds points, which fly to the meter and count when they arrive.</summary>
    public static void Add(GameEntity? entity, float amount, GameContext context)
    {
        if (entity is null || !CanEarn() || BriskoModeUtils.IsFrenzyEnabled
            || (CustomerUtils.GetFlyToUILocation(entity, context) ?? CustomerStationUtils.GetStation(entity, context))
                is not { } start)
            return;
        // Only the id is kept for the flight, because the entity may be gone when the reward
        // lands; Land looks it up again.
        var id = entity.id.value;
        var collector = CollectToHUD.Find();
        if (collector != null)
            collector.SpawnRewards(context, FlyToTargetType.BriskoMeter, FlyToUIType.BRISKO, 1, start, Land);

        void Land()
        {
            // Checked a second time, since the mode may have begun during the flight. Points not
            // yet collected are kept: 5 waiting plus 10 landing gives 15.
            if (!BriskoModeUtils.IsFrenzyEnabled && context.GetEntityWithId(id) is { } earner)
                earner.ReplaceBriskoPointsIncreased(
                    amount + (earner.hasBriskoPointsIncreased ? earner.briskoPointsIncreased.amount : 0));
        }
    }

    /// <summary>Adds points to the first guest.</summary>
    public static void AddPointsForOrderInCookingLevel(
        bool allRequestsFulfilled, List<GameEntity> customers, GameContext context)
    {
        // The empty list must be ruled out before the first guest is read below.
        if (customers.Count == 0 || !CookingUtils.IsInCookingLevel())
            return;
        var constants = StaticConfigController.Instance.GetConstants()!;
        Add(
            customers[0],
            allRequestsFulfilled
                ? constants.cookingFrenzyPointsServeCompleteOrder
                : constants.cookingFrenzyPointsServePartialOrder,
            context);
    }

    public static float GetBriskoPointsPerFastService(Constants constants) => CookingUtils.IsInCookingLevel()
        ? constants.cookingFrenzyPointsFastService
        : constants.frenzyPointsFastService;

    /// <summary>Returns whether the meter is unlocked and not blocked by a tutorial.</summary>
    internal static bool CanEarn() =>
        !(TutorialVariables.TryGetOverride(TutorialState.DisableFrenzyBoost, out bool isDisabled) && isDisabled)
        && FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.FrenzyMeter);
}
