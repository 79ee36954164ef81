namespace Marrowick.Server;

internal sealed record DeliveryTable(DeliveryTable.Delivery WeeklyDelivery, DeliveryTable.Prices Constants)
{
    /// <param name="Gifts">One gift for each day before the van arrives.</param>
    internal sealed record Delivery(ItemQuantity[] Gifts);

    /// <summary>Cost ids for one, two … missed gifts, and for recalling a dismissed van.</summary>
    internal sealed record Prices(
        int DailyDeliveryCollectAllCostId1,
        int DailyDeliveryCollectAllCostId2,
        int DailyDeliveryCollectAllCostId3,
        int DailyDeliveryCollectAllCostId4,
        int DailyDeliveryCollectAllCostId5,
        int DailyDeliveryLateDeliveryCostId)
    {
        /// <param name="missed">Number of missed gifts, if at least one was picked.</param>
        public int FindCostOfAll(int missed) => missed switch
        {
            1 => DailyDeliveryCollectAllCostId1,
            2 => DailyDeliveryCollectAllCostId2,
            3 => DailyDeliveryCollectAllCostId3,
            4 => DailyDeliveryCollectAllCostId4,
            _ => DailyDeliveryCollectAllCostId5,
        };
    }
}
