/*
 * Shows the weekly delivery while WeeklyDeliveryManager has its ready flag set, and uses that flag
 * up, so that one setting of it leads to one attempt at most.
 */
namespace Marrowick.Game;

public sealed class MapQContent_WeeklyDeliveryModal(AssetRequirementSet? m_WeeklyDeliveryAssetRequirements)
    : AMapQContentScreen(ContentType.WeeklyDeliveryModal, ScenePaths.kDailyLoginRewardsModal)
{
    private protected override bool NeedsBareMap => true;

    public override bool Consume()
    {
        var delivery = WeeklyDeliveryManager.Instance;
        if (!delivery.IsReadyToShowDeliveryUI)
            return false;
        try
        {
            WeeklyDeliveryUI.Show();
        }
        finally
        {
            // Cleared even if Show throws; otherwise a failing screen would be tried again by a
            // later entry.
            delivery.IsReadyToShowDeliveryUI = false;
        }
        return true;
    }

    private protected override bool AreAssetsLoaded() => IsLoaded(m_WeeklyDeliveryAssetRequirements);
}
