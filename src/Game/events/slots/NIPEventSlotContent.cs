/*
 * Wraps one event instance, or none, so that the list can sort it and recognise it again. Each
 * read of the group key asks the server clock, so an entry moves from group 6 to the running
 * group, 3 unless overridden, once its event is no longer upcoming.
 */
namespace Marrowick.Game;

/// <summary>Current or upcoming run, as an entry of the list.</summary>
public class NIPEventSlotContent(LTEventInstance? eventInstance) : IProgressModalSlotContent
{
    public LTEventInstance? LTEventInstance => eventInstance;

    /// <summary>Upcoming events follow all that can be played.</summary>
    public int SortGroupKey =>
        eventInstance?.IsUpcoming(ServerTimeController.Instance.GetServerDateTime()) == true ? 6 : RunningGroupKey;

    public virtual int SortKey => eventInstance?.eventId ?? -1;

    private protected virtual int RunningGroupKey => 3;

    public static bool IsValid(NIPEventSlotContent? content) => Game.LTEventInstance.IsValid(content?.LTEventInstance);

    public bool IsValid() => IsValid(this);

    /// <summary>
    /// Two entries without an event count as the same item.
    /// </summary>
    public virtual bool IsSameItemAs(IProgressModalSlotContent? other) =>
        other is NIPEventSlotContent content
        && (eventInstance is null
            ? content.LTEventInstance is null
            : eventInstance.IsSameEventInstanceAs(content.LTEventInstance));
}
