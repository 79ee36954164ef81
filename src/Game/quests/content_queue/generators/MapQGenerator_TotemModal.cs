namespace Marrowick.Game;

public sealed class MapQGenerator_TotemModal(SoloContentQueue contentQueue)
    : AMapQGenerator(contentQueue, ContentType.TotemModal)
{
    private protected override bool IsDue(DateTime now) => TotemStatusChangeTracker.Instance.HasTotemNotifications();

    private protected override IContent Make() => new MapQContent_TotemModal();
}
