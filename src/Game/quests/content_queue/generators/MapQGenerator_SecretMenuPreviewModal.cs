namespace Marrowick.Game;

public sealed class MapQGenerator_SecretMenuPreviewModal(SoloContentQueue contentQueue)
    : AMapQGenerator(contentQueue, ContentType.SecretMenuPreviewModal)
{
    private protected override bool IsDue(DateTime now) => MapQContent_SecretMenuPreviewModal.CanShowPreviewModal();

    private protected override IContent Make() => new MapQContent_SecretMenuPreviewModal();
}
