namespace Marrowick.Game;

public sealed class MapQGenerator_BriskoDelightModal(SoloContentQueue contentQueue)
    : AMapQGenerator(contentQueue, ContentType.BriskoDelightModal)
{
    private protected override bool IsDue(DateTime now) => true;

    private protected override IContent Make() => new MapQContent_BriskoDelightModal();
}
