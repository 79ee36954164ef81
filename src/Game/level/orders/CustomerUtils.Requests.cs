namespace Marrowick.Game;

/// <summary>What a party has yet to get.</summary>
public static partial class CustomerUtils
{
    private const float UnlistedPartyProcessingTime = 1;

    /// <summary>Adds what is open and what would follow, and takes the party to the end of its orders.</summary>
    public static void AppendUndeliveredRequests(GameEntity customer, GameContext context, List<Supply> supplies)
    {
        CustomerStationUtils.AppendSupplyRequests(GetStation(customer, context) ?? customer, context, supplies);
        AppendUnrequestedOrders(customer, supplies);
    }

    /// <summary>Adds the orders after the current one, and takes the party past them.</summary>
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

    /// <summary>The state that a party is in while it enjoys its current order.</summary>
    internal static CustomerState GetProcessingState(GameEntity customer) =>
        CustomerStationUtils.GetPartyOrder(customer)?.customerState ?? CustomerState.Consuming;

    /// <summary>Seconds. The last guests of a level eat up quickly, and hurry the others.</summary>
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
