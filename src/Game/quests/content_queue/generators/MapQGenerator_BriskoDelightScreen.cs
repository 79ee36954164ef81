namespace Marrowick.Game;

public sealed class MapQGenerator_BriskoDelightScreen(SoloContentQueue contentQueue)
    : AMapQGenerator(contentQueue, ContentType.BriskoDelightScreen)
{
    private protected override bool IsDue(DateTime now) => true;

    private protected override IContent Make() => new MapQContent_BriskoDelightScreen();
}
