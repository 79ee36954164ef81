namespace Marrowick.Game;

/// <summary>
/// Parties that order until they have spent enough, and know no impatience. They have no meter to show it yet.
/// </summary>
public static class CoinMeterUtils
{
    public static float CalculateCoinFillRatioFromEarnings(GameEntity customer) =>
        customer is { hasCoinMeterTarget: true, hasCustomerPendingEarnings: true }
            ? Math.Clamp(
                customer.customerPendingEarnings.lootQuantity / (float)customer.coinMeterTarget.link!.maxCoins, 0, 1)
            : 0;

    public static bool CustomerFull(GameEntity customer) => CalculateCoinFillRatioFromEarnings(customer) >= 1;

    public static bool AnyCustomerFull(List<GameEntity> customers) => customers.Exists(CustomerFull);

    public static bool AnyCustomerHasCoinMeterTarget(List<GameEntity> customers) =>
        customers.Exists(customer => customer.hasCoinMeterTarget);

    public static bool RequestWillRepeatForACoinMeterAndOrderIsRepeatable(List<GameEntity> customers) =>
        AnyCustomerHasCoinMeterTarget(customers) && !CustomerUtils.CurrentPartyOrderIsNeverRepeated(customers);

    /// <summary>Pays a party all that it was going to spend.</summary>
    /// <returns>False for a party that counts no coins.</returns>
    public static bool TryFill(GameEntity customer)
    {
        if (!customer.hasCoinMeterTarget)
            return false;
        CustomerUtils.SetPendingEarningsAtLeast(customer, customer.coinMeterTarget.link!.maxCoins);
        return true;
    }

    /// <param name="meterRootEntity">The parent of the party's order.</param>
    [Unbuilt("boosts")]
    public static void AddCoinMeterToCustomer(GameEntity customer, GameEntity meterRootEntity, GameContext context) { }

    public static void TryRemoveCustomerCoinMeter(GameEntity customer, GameContext context, float delay) =>
        RemoveCoinMeterFills(CustomerUtils.GetLocation(customer, context), context, delay);

    public static void RemoveCoinMeterFills(GameEntity? location, GameContext context, float delay)
    {
        foreach (var fill in GameNodeUtils.FindAlloc(location, context, entity => entity.hasCoinMeterFill))
            fill.ReplaceDelayedDestroy(delay);
    }
}
