namespace Marrowick.Game;

public sealed class MapQGenerator_ShowClaimableVovadazDig(SoloContentQueue contentQueue)
    : AMapQGenerator(contentQueue, ContentType.ShowVovadazDig)
{
    private protected override bool IsDue(DateTime now) => VovadazTreasureManager.Instance.IsDigIsReadyToClaim();

    private protected override IContent Make() => new MapQContent_ShowVovadazDig(m_DigMustBeClaimable: true);
}
