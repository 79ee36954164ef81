namespace Marrowick.Game;

public sealed class MapQGenerator_WeeklyDeliveryModal(
    SoloContentQueue contentQueue, AssetRequirementSet? m_WeeklyDeliveryAssetRequirements)
    : AMapQGenerator(contentQueue, ContentType.WeeklyDeliveryModal)
{
    private protected override bool IsDue(DateTime now) =>
        !CheatsController.Instance.GetDailyDeliveryOff() && WeeklyDeliveryManager.Instance.IsReadyToShowDeliveryUI;

    private protected override IContent Make() => new MapQContent_WeeklyDeliveryModal(m_WeeklyDeliveryAssetRequirements);
}
