/*
 * Calculates how full a party's coin meter is, and creates, places, shows and removes the meter's
 * entity. The ratio comes from the party's pending earnings and the maxCoins of its link, so
 * nothing here counts coins separately. AddCoinMeterToCustomer is the way in for display: it
 * reuses a meter found near the party or creates one and attaches it. The link holds the id of the
 * fill entity, through which CoinMeterFillSystem finds the meter when earnings change.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Coin meters of parties that keep ordering until they have spent enough. Such parties do not lose patience.
/// </summary>
public static class CoinMeterUtils
{
    private static readonly Func<GameEntity, bool> s_HasCoinMeterFill = static entity => entity.hasCoinMeterFill;

    private static readonly Func<GameEntity, bool> s_IsCoinMeterLocation =
        static entity => GameEntityTagUtils.HasTag(entity, GameEntityTag.CustomerCoinMeterLocation);

    /// <summary>
    /// The cast prevents integer division: 30 of 40 coins give 0.75, not 0. Earnings above the
    /// target stay at 1, and a party without earnings or without a target gets 0.
    /// </summary>
    public static float CalculateCoinFillRatioFromEarnings(GameEntity customer) =>
        customer is { hasCoinMeterTarget: true, hasCustomerPendingEarnings: true }
            ? Math.Clamp(
                customer.customerPendingEarnings.lootQuantity / (float)customer.coinMeterTarget.link!.maxCoins, 0, 1)
            : 0;

    /// <summary>
    /// A party without a coin meter has a ratio of 0 and so does not count as full.
    /// </summary>
    public static bool CustomerFull(GameEntity customer) => CalculateCoinFillRatioFromEarnings(customer) >= 1;

    public static bool AnyCustomerFull(List<GameEntity> customers) => customers.Exists(CustomerFull);

    public static bool AnyCustomerHasCoinMeterTarget(List<GameEntity> customers) =>
        customers.Exists(customer => customer.hasCoinMeterTarget);

    public static bool RequestWillRepeatForACoinMeterAndOrderIsRepeatable(List<GameEntity> customers) =>
        AnyCustomerHasCoinMeterTarget(customers) && !CustomerUtils.CurrentPartyOrderIsNeverRepeated(customers);

    /// <summary>Fills the meter, so that the party pays its full target amount.</summary>
    /// <returns>False for a party without a coin meter.</returns>
    public static bool TryFill(GameEntity customer)
    {
        if (!customer.hasCoinMeterTarget)
            return false;
        // Raises the earnings rather than the ratio, so that bill and meter agree.
        // CoinMeterFillSystem updates the meter in response.
        CustomerUtils.SetPendingEarningsAtLeast(customer, customer.coinMeterTarget.link!.maxCoins);
        return true;
    }

    /// <summary>Shows the party's existing meter or creates a new one.</summary>
    /// <param name="meterRootEntity">Parent of the party's order.</param>
    public static void AddCoinMeterToCustomer(GameEntity customer, GameEntity meterRootEntity, GameContext context)
    {
        // A party may order several times, and a second meter must not appear beside the first.
        // Requires a coinMeterTarget with a link if none is found.
        if (FindNear(customer, meterRootEntity, context, s_HasCoinMeterFill) is { } shown)
        {
            SetCoinMeterVisibilityForCustomer(shown, true);
            return;
        }
        var link = customer.coinMeterTarget.link!;
        // Set before the meter is created, so that its first picture already shows what the party
        // has spent.
        link.fillRatio = CalculateCoinFillRatioFromEarnings(customer);
        if (CreateCoinMeterFill(link, context) is { } fill)
            AddCoinMeterToLocation(customer, meterRootEntity, fill, context);
    }

    public static void SetCoinMeterVisibilityForCustomer(GameEntity coinMeter, bool visible)
    {
        var view = GameEntityLink.GetLinkedGameObject(coinMeter);
        if (view == null)
            return;
        // Inactive children are included, so that they have the right state if they are activated
        // later. The entity stays, and FindNear can find it again.
        foreach (var picture in view.FindAllBelow<SpriteRenderer>(withInactive: true))
            picture.IsEnabled = visible;
    }

    public static GameEntity? CreateCoinMeterFill(CoinMeterLink coinMeterLink, GameContext context)
    {
        var path = CustomerStationUtils.GetCustomerCoinMeterPath();
        var fill = context.CreateEntity();
        EntityAssetPoolerUtils.View(fill, path);
        // The fill component is expected to come with the view. Without it there is no renderer to
        // draw on, so the new entity is removed again and the caller attaches nothing.
        if (!fill.hasCoinMeterFill)
        {
            DebugUtils.LogError(
                $"Expected to find fill on root object of coin meter. Path: {path.bundle}:{path.name}");
            EntityAssetPoolerUtils.Remove(fill);
            return null;
        }
        coinMeterLink.fillEntityId = fill.id.value;
        // Gives the component its link. CoinMeterFillSpriteSystem skips fills without one, so the
        // meter would not be drawn before this.
        fill.ReplaceCoinMeterFill(fill.coinMeterFill.renderer, coinMeterLink);
        return fill;
    }

    public static void AddCoinMeterToLocation(
        GameEntity customer, GameEntity meterRootEntity, GameEntity fillEntity, GameContext context)
    {
        // Without a marked location the meter hangs on the party itself and its position is not
        // reset.
        var location = FindNear(customer, meterRootEntity, context, s_IsCoinMeterLocation);
        EntityGameObjectUtils.AddChild(
            location ?? customer, fillEntity, context, isResetPosition: location is not null);
    }

    public static bool FoundAnyCoinMeterFill(GameEntity customer, GameContext context) =>
        GameNodeUtils.FoundAny(CustomerUtils.GetLocation(customer, context), context, s_HasCoinMeterFill);

    public static void TryRemoveCustomerCoinMeter(GameEntity customer, GameContext context, float delay) =>
        RemoveCoinMeterFills(CustomerUtils.GetLocation(customer, context), context, delay);

    public static void RemoveCoinMeterFills(GameEntity? location, GameContext context, float delay)
    {
        foreach (var fill in GameNodeUtils.FindAlloc(location, context, s_HasCoinMeterFill))
            fill.ReplaceDelayedDestroy(delay);
    }

    /// <summary>
    /// Looks around the party first and around the order's parent second, so a match near the party
    /// wins.
    /// </summary>
    private static GameEntity? FindNear(
        GameEntity customer, GameEntity meterRoot, GameContext context, Func<GameEntity, bool> matches) =>
        CustomerStationUtils.FindInThisOrStation(customer, context, matches)
        ?? CustomerStationUtils.FindInThisOrStation(meterRoot, context, matches);
}
