namespace Marrowick.Game;

public sealed class MapQGenerator_SecretMenuExpiredModal(SoloContentQueue contentQueue)
    : AMapQGenerator(contentQueue, ContentType.SecretMenuExpiredModal)
{
    private protected override bool IsDue(DateTime now) => MapQContent_SecretMenuExpiredModal.CanShowExpiredModal();

    private protected override IContent Make() => new MapQContent_SecretMenuExpiredModal();
}
