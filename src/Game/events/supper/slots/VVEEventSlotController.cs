/*
 * Ties the shared slot handling of the base class to events of type vve: it supplies their
 * availability check, the content built from an event instance, and the coming-soon content, which
 * needs no instance.
 */
namespace Marrowick.Game;

/// <summary>Keeps the slots of venue events.</summary>
public sealed class VVEEventSlotController : NIPEventSlotController
{
    public override LTEventType LTEventType => LTEventType.vve;

    public override bool IsFeatureAvailable => LTEventManager.IsVVEFeatureAvailable();

    private protected override IProgressModalSlotContent GetProgressModalSlotContent(LTEventInstance instance) =>
        new VVEEventSlotContent(instance);

    private protected override IProgressModalSlotContent GetComingSoonProgressModalSlotContent() =>
        new VVEEventsComingSoonSlotContent();
}
