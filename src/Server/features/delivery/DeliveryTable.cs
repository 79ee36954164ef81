namespace Marrowick.Server;

internal sealed record DeliveryTable(DeliveryTable.Delivery WeeklyDelivery, DeliveryTable.Prices Constants)
{
    /// <param name="Gifts">One for each day before the van comes.</param>
    internal sealed record Delivery(ItemQuantity[] Gifts);

    /// <summary>Ids of costs: for one gift that was missed, for two …, and for a van that had to leave again.</summary>
    internal sealed record Prices(
        int DailyDeliveryCollectAllCostId1,
        int DailyDeliveryCollectAllCostId2,
        int DailyDeliveryCollectAllCostId3,
        int DailyDeliveryCollectAllCostId4,
        int DailyDeliveryCollectAllCostId5,
        int DailyDeliveryLateDeliveryCostId)
    {
        /// <param name="missed">At least one gift was picked.</param>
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
