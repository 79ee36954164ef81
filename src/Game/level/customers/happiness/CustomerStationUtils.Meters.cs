/*
 * Chooses between coin and happiness meter when a party's order appears, and moves the chosen one
 * to its place. The two exclude each other, so each branch also removes the other kind. A coin
 * meter is created on demand by CoinMeterUtils, whereas a happiness meter must already exist under
 * the party.
 */
namespace Marrowick.Game;

/// <summary>Positions of a party's meter.</summary>
public static partial class CustomerStationUtils
{
    public static AssetPath GetCustomerHappinessMeterPath() =>
        VenueClientConfigManager.Instance.GetCustomerHappinessMeterPath();

    public static AssetPath GetCustomerCoinMeterPath() => VenueClientConfigManager.Instance.GetCustomerCoinMeterPath();

    /// <summary>Adds the party's meter, which is visible from its first order bubble on.</summary>
    public static void AddCoinOrHappinessMeter(GameEntity customer, GameEntity requestListParent, GameContext context)
    {
        if (customer.hasCoinMeterTarget)
        {
            CoinMeterUtils.AddCoinMeterToCustomer(customer, requestListParent, context);
            CustomerUtils.TryRemoveCustomerHappiness(customer, context);
            return;
        }
        // Clears a coin meter that is still attached to this order's parent, as this party has
        // none.
        CoinMeterUtils.RemoveCoinMeterFills(requestListParent, context, delay: 0);
        if (GameNodeUtils.FindFirst(customer, context, EntityHappinessUtils.IsHappinessMeter) is not { } meter)
            return;
        // The meter's own setting decides where to look: in the order bubble, or at the party and
        // its station.
        var location = meter is { hasHappinessFill: true, happinessFill.parentMeterToOrderBubble: true }
            ? GameNodeUtils.FindFirst(requestListParent, context, CustomerUtils.IsCustomerHappinessMeterLocation)
            : FindInThisOrStation(customer, context, CustomerUtils.IsCustomerHappinessMeterLocation);
        if (location is null)
        {
            DebugUtils.LogError(
                "Customer happiness meter specifies that it wants to be parented to the customer request bubble, but "
                + "the customer request bubble does NOT define a location where the happiness meter should be "
                + "parented to. KQZ-28614",
                unrepeatedDetails:
                    $"\n- Characters: {CustomerPartyUtils.FormatUniqueCharacterIds(CustomerPartyUtils.Parties)}"
                    + $"\n- Level timers: {FormatLevelTimerStartedEntities(context)}"
                    + $"\n- Request List Parent Entity: {requestListParent}\n");
            // The meter stays where it was, with its visibility unchanged.
            return;
        }
        EntityGameObjectUtils.AddChild(location, meter, context, isResetPosition: true);
        // Shown after the move, so that it does not appear at its old place. This also renews the
        // tint.
        CustomerUtils.SetHappyMeterVisibilityForCustomer(meter, true);
    }
}
