namespace Marrowick.Game;

/// <summary>Supplies that a party has not received yet.</summary>
public static partial class CustomerUtils
{
    private const float UnlistedPartyProcessingTime = 1;

    /// <summary>
    /// Adds the open requests and all further orders, and advances the party to the end of its orders.
    /// </summary>
    public static void AppendUndeliveredRequests(GameEntity customer, GameContext context, List<Supply> supplies)
    {
        CustomerStationUtils.AppendSupplyRequests(GetStation(customer, context) ?? customer, context, supplies);
        AppendUnrequestedOrders(customer, supplies);
    }

    /// <summary>Adds the orders after the current one, and advances the party to the last one.</summary>
    public static void AppendUnrequestedOrders(GameEntity customer, List<Supply> supplies)
    {
        if (customer is not { hasRequestSequenceData: true, hasRequestSequenceStep: true })
            return;
        var orders = customer.requestSequenceData.partyOrders;
        var next = customer.requestSequenceStep.currentStep + 1;
        if (next >= orders.Length)
            return;
        supplies.AddRange(orders.Skip(next).SelectMany(order => order.supplies)
            .Select(StaticConfigController.Instance.GetSupplyById).OfType<Supply>());
        customer.ReplaceRequestSequenceStep(orders.Length);
    }

    public static bool CurrentPartyOrderIsNeverRepeated(List<GameEntity> customers) =>
        customers.Exists(static customer => CustomerStationUtils.GetPartyOrder(customer) is { isNeverRepeated: true });

    /// <summary>Returns the state in which the party consumes its current order.</summary>
    internal static CustomerState GetProcessingState(GameEntity customer) =>
        CustomerStationUtils.GetPartyOrder(customer)?.customerState ?? CustomerState.Consuming;

    /// <summary>Returns seconds. The last guests of a level finish faster and make the others do so too.</summary>
    internal static float GetProcessingTime(GameEntity customer, GameContext context)
    {
        if (CustomerPartyUtils.GetPartyInstance(customer) is null
            || CustomerStationUtils.GetPartyOrder(customer) is not { } order)
            return UnlistedPartyProcessingTime;
        return CheckLastOrderAcceleration(context, customer) && !TutorialManager.Instance.InTutorialMode
            ? kAcceleratedProcessingTime
            : SupplyUtils.GetOrderProcessingTimeInSeconds(order);
    }
}
