namespace Marrowick.Game;

public sealed class MapQGenerator_SwrveModals(SoloContentQueue contentQueue)
    : AMapQGenerator(contentQueue, ContentType.MarketingModals)
{
    private protected override bool IsDue(DateTime now) => true;

    private protected override IContent Make() => new MapQContent_SwrveModals();
}
