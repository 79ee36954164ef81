namespace Marrowick.Game;

// In levels of an event, all that is done well earns points towards its project.
public static partial class CustomerUtils
{
    private const int ShortestChain = 2;

    private static Constants PointRates => StaticConfigController.Instance.GetConstants()!;

    public static int CalculateCoinPoints(int coins) => coins * (int)PointRates.nipEventPointMultiplierCoins;

    public static int CalculateHeartPoints(int hearts) => hearts * (int)PointRates.nipEventPointMultiplierHearts;

    public static void TryAddHappyCustomersProjectPoints(GameEntity? dropper, GameContext context) =>
        CustomerLootUtils.TryAddProjectPoints(
            dropper, context, (int)PointRates.nipEventPointMultiplierMaxHappiness, instant: false,
            InventoryBonusType.Base);

    public static void TryAddFastServiceProjectPoints(GameEntity? dropper, GameContext context) =>
        TryAddInstantPoints(dropper, context, (int)PointRates.nipEventPointMultiplierFastService);

    public static void TryAddBriskoModeProjectPoints(GameEntity? dropper, GameContext context) =>
        TryAddInstantPoints(dropper, context, (int)PointRates.nipEventPointMultiplierFrenzy);

    public static void TryAddColorMatchProjectPoints(GameEntity? dropper, GameContext context) =>
        TryAddInstantPoints(dropper, context, (int)PointRates.nipEventPointMultiplierColorMatch);

    /// <summary>The shortest chain pays for its first link too.</summary>
    public static void TryAddChainBonusProjectPoints(GameEntity? dropper, GameContext context, int chainLength) =>
        TryAddInstantPoints(
            dropper,
            context,
            (chainLength == ShortestChain ? chainLength + 1 : chainLength)
                * (int)PointRates.nipEventPointMultiplierChainNumber);

    public static int PredictProjectPoints(GameEntity customer, GameContext context)
    {
        var points = CalculateCoinPoints(PredictCoins(customer, context));
        if (!IsFinishingLastRequest(customer))
            return points;
        if (IsDelighted(customer, context))
            points += CountMembers(customer) * (int)PointRates.nipEventPointMultiplierMaxHappiness;
        return points + CustomerLootUtils.PredictLTEventCurrencyBonusPartyLoot(customer);
    }

    private static void TryAddInstantPoints(GameEntity? dropper, GameContext context, int points) =>
        CustomerLootUtils.TryAddProjectPoints(dropper, context, points, instant: true, InventoryBonusType.Base);
}
