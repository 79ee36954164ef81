namespace Marrowick.Game;

/// <summary>Orders created during a level, and the helper's part in them.</summary>
public static partial class SupplyUtils
{
    /// <exception cref="ModelException">There is no such supply.</exception>
    public static PartyOrder CreateOrderFromSupplyId(int supplyId)
    {
        var supply = Config.GetSupplyById(supplyId)
            ?? throw new ModelException($"There is no supply {supplyId} to order.");
        var order = new PartyOrder
        {
            isRemote = supply.isRemoteOrder,
            isSelfServe = supply.isSelfServe,
            orderDelayInMilliseconds = supply.orderDelayInMilliseconds,
            processingTimeInMilliseconds = supply.processingTimeInMilliseconds,
        };
        order.SetSupplies([supplyId]);
        return order;
    }

    /// <summary>Returns a copy of the orders with the added supply.</summary>
    public static PartyOrder[] CloneAndAddSupplyId(PartyOrder[] orders, int indexToClone, int orderIdToInsert)
    {
        PartyOrder[] copy = [.. orders];
        var order = copy[indexToClone] = orders[indexToClone].DeepClone();
        Append(ref order.supplies, orderIdToInsert);
        Append(ref order.values, PlayerData.GetSupplyLevelPayout(orderIdToInsert));
        return copy;
    }

    public static bool FirstContainsInstantOrder(PartyOrder[]? orders) =>
        orders is [{ orderDelayInMilliseconds: 0 }, ..];

    public static float GetOrderDelayTimeInSeconds(PartyOrder order) => order.orderDelayInMilliseconds / 1000f;

    public static float GetOrderProcessingTimeInSeconds(PartyOrder order) => order.processingTimeInMilliseconds / 1000f;

    public static void Append<T>(ref T[] items, T item) => items = [.. items, item];

    /// <summary>Returns two pooled lists for <see cref="PartitionByHelper"/>.</summary>
    public static List<List<int>> TakeList2D()
    {
        var lists = ListPool<List<int>>.SharedInstance.Take();
        lists.Add(ListPool<int>.SharedInstance.Take());
        lists.Add(ListPool<int>.SharedInstance.Take());
        return lists;
    }

    public static void ReturnList2D(List<List<int>> lists)
    {
        foreach (var list in lists)
            ListPool<int>.SharedInstance.Return(list);
        ListPool<List<int>>.SharedInstance.Return(lists);
    }

    /// <param name="helperRequests">The first list receives all valid ids, the second those that the helper
    /// makes.</param>
    public static void PartitionByHelper(
        IEnumerable<int> supplyIds, List<List<int>> helperRequests, StaticConfigController controller)
    {
        foreach (var supply in supplyIds.Select(controller.GetSupplyById).OfType<Supply>())
        {
            helperRequests[0].Add(supply.id);
            if (supply.isHelperOrder)
                helperRequests[1].Add(supply.id);
        }
    }

    public static bool IsHelperOrder(int supplyId) =>
        supplyId >= 0 && Config.GetSupplyById(supplyId) is { isHelperOrder: true };

    /// <summary>Returns the first of its base supplies that the helper makes.</summary>
    public static int GetBaseHelperOrderSupplyId(int supplyId) =>
        BaseSuppliesOf(supplyId, Config).FirstOrDefault(supply => supply.isHelperOrder)?.id ?? kNone;
}
