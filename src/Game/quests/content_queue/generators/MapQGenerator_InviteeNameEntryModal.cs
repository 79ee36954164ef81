namespace Marrowick.Game;

public sealed class MapQGenerator_InviteeNameEntryModal(SoloContentQueue contentQueue)
    : AMapQGenerator(contentQueue, ContentType.InviteeNameEntryModal)
{
    private protected override bool IsDue(DateTime now) => MapQContent_InviteeNameEntryModal.ShouldShow();

    private protected override IContent Make() => new MapQContent_InviteeNameEntryModal();
}
