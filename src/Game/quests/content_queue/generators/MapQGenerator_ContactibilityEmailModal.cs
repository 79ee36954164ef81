namespace Marrowick.Game;

public sealed class MapQGenerator_ContactibilityEmailModal(SoloContentQueue contentQueue)
    : AMapQGenerator(contentQueue, ContentType.ContactibilityEmailModal)
{
    private protected override bool IsDue(DateTime now) => MapQContent_ContactibilityEmailModal.ShouldShowModal();

    private protected override IContent Make() => new MapQContent_ContactibilityEmailModal();
}
