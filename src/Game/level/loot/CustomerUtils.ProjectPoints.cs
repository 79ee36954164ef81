namespace Marrowick.Game;

// In event levels, all good service earns points for the event's project.
public static partial class CustomerUtils
{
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

    /// <summary>Adds points for a chain. The shortest chain also counts its first action.</summary>
    public static void TryAddChainBonusProjectPoints(GameEntity? dropper, GameContext context, int chainLength) =>
        TryAddInstantPoints(
            dropper,
            context,
            (chainLength == MinChainLength ? chainLength + 1 : chainLength)
                * NIPProjectPointUtils.GetChainBonusPoints());

    public static int PredictProjectPoints(GameEntity customer, GameContext context)
    {
        var points = NIPProjectPointUtils.CalculateCoinPoints(PredictCoins(customer, context), withStreak: false);
        if (!IsFinishingLastRequest(customer))
            return points;
        if (IsDelighted(customer, context))
            points += CountMembers(customer) * NIPProjectPointUtils.GetHappyCustomersPoints();
        return points + CustomerLootUtils.PredictLTEventCurrencyBonusPartyLoot(customer);
    }

    private static void TryAddInstantPoints(GameEntity? dropper, GameContext context, int points) =>
        CustomerLootUtils.TryAddProjectPoints(dropper, context, points, instant: true, InventoryBonusType.Base);
}
