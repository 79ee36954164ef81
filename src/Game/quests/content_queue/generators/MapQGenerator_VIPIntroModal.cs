namespace Marrowick.Game;

public sealed class MapQGenerator_VIPIntroModal(SoloContentQueue contentQueue, AssetRequirementSet? assetRequirements)
    : AMapQGenerator(contentQueue, ContentType.VIPEventIntroModal)
{
    private protected override bool IsDue(DateTime now) => MapQContent_VIPIntroModal.CanShowVIPIntroModal();

    private protected override IContent Make() => new MapQContent_VIPIntroModal(assetRequirements);
}
