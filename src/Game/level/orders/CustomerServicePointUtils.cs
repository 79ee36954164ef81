/*
 * Tells whether a party can be served and which supplies are still requested at a service point,
 * reading the open requests through CustomerStationUtils.
 */
namespace Marrowick.Game;

/// <summary>Counter positions at which a party receives its order.</summary>
public static class CustomerServicePointUtils
{
    /// <summary>
    /// A party that still has a destination is not servable, even if its state says it is waiting.
    /// </summary>
    public static bool IsCustomerServable(GameEntity customer, bool canServeFrozenCustomer) =>
        DeliveryUtils.IsWaiting(customer, canServeFrozenCustomer) && !customer.hasDestination2D;

    /// <summary>
    /// Appends to the list without clearing it, and adds nothing for other entities. A supply
    /// requested twice appears twice.
    /// </summary>
    public static void GetRequestedSupplyIdsForServicePoint(GameContext context, GameEntity servicePoint, List<int> ids)
    {
        if (!servicePoint.isCustomerServicePoint)
            return;
        var supplies = new List<Supply>();
        CustomerStationUtils.AppendSupplyRequests(servicePoint, context, supplies);
        ids.AddRange(supplies.Select(supply => supply.id));
    }

    public static bool HasCustomerServicePointAnyRequestedSupplies(GameContext context, GameEntity servicePoint)
    {
        var ids = new List<int>();
        GetRequestedSupplyIdsForServicePoint(context, servicePoint, ids);
        return ids.Count > 0;
    }

    public static GameEntity? GetParentCustomerServicePoint(GameContext context, GameEntity entity) =>
        GameNodeUtils.GetParent(entity, context) is { isCustomerServicePoint: true } parent ? parent : null;
}
