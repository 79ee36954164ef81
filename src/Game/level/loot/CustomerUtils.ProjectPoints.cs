/*
 * Awards project points for good service and predicts what a party will bring. The award methods
 * differ in their amount, bonus type and timing, and pass through
 * CustomerLootUtils.TryAddProjectPoints, which ignores them unless the level's goal is project
 * points. Points for happy customers wait for the pile, while the others are collected at once.
 */
namespace Marrowick.Game;

// In event levels, all good service earns points for the event's project.
public static partial class CustomerUtils
{
    /// <summary>
    /// At this length the first link is paid together with the second: lengths 2, 3 and 4 give 3, 3
    /// and 4 times the bonus, in sum 10 = 1 + 2 + 3 + 4.
    /// </summary>
    private const int MinChainLength = 2;

    public static void TryAddHappyCustomersProjectPoints(GameEntity? dropper, GameContext context) =>
        CustomerLootUtils.TryAddProjectPoints(
            dropper, context, NIPProjectPointUtils.GetHappyCustomersPoints(), instant: false,
            InventoryBonusType.Base);

    public static void TryAddFastServiceProjectPoints(GameEntity? dropper, GameContext context) =>
        TryAddInstantPoints(dropper, context, NIPProjectPointUtils.GetFastServicePoints());

    public static void TryAddBriskoModeProjectPoints(GameEntity? dropper, GameContext context) =>
        TryAddInstantPoints(dropper, context, NIPProjectPointUtils.GetBriskoModePoints());

    public static void TryAddColorMatchProjectPoints(GameEntity? dropper, GameContext context) =>
        TryAddInstantPoints(dropper, context, NIPProjectPointUtils.GetColorMatchPoints());

    /// <summary>Returns the points that an action adds to a chain. The second one also counts the first.</summary>
    public static int GetChainBonusProjectPoints(int chainLength) =>
        (chainLength == MinChainLength ? chainLength + 1 : chainLength) * NIPProjectPointUtils.GetChainBonusPoints();

    /// <summary>Adds points for a chain.</summary>
    /// <param name="isPraised">True if the praise names the points.</param>
    public static void TryAddChainBonusProjectPoints(
        GameEntity? dropper, GameContext context, int chainLength, bool isPraised = false) =>
        CustomerLootUtils.TryAddProjectPoints(
            dropper, context, GetChainBonusProjectPoints(chainLength), instant: true,
            isPraised ? InventoryBonusType.Chain : InventoryBonusType.Base);

    public static int PredictProjectPoints(GameEntity customer, GameContext context)
    {
        var points = NIPProjectPointUtils.CalculateCoinPoints(PredictCoins(customer, context), withStreak: false);
        // Until the last request is being finished, only coins count; hearts, delight and the
        // party's own loot follow at the end.
        if (!IsFinishingLastRequest(customer))
            return points;
        points += NIPProjectPointUtils.CalculateHeartPoints(GetTotalHeartsForCustomer(customer, context), withStreak: false);
        if (IsDelighted(customer, context))
            points += CountMembers(customer) * NIPProjectPointUtils.GetHappyCustomersPoints();
        // Event currency is added one to one, as its loot becomes project points.
        return points + CustomerLootUtils.PredictLTEventCurrencyBonusPartyLoot(customer);
    }

    private static void TryAddInstantPoints(GameEntity? dropper, GameContext context, int points) =>
        CustomerLootUtils.TryAddProjectPoints(dropper, context, points, instant: true, InventoryBonusType.Base);
}
