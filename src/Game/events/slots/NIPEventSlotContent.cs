namespace Marrowick.Game;

/// <summary>Active run, as an entry of the list.</summary>
public class NIPEventSlotContent(LTEventInstance? eventInstance) : IProgressModalSlotContent
{
    public LTEventInstance? LTEventInstance => eventInstance;

    public virtual int SortGroupKey => 3;

    public virtual int SortKey => eventInstance?.eventId ?? -1;

    public static bool IsValid(NIPEventSlotContent? content) => Game.LTEventInstance.IsValid(content?.LTEventInstance);

    public bool IsValid() => IsValid(this);

    public virtual bool IsSameItemAs(IProgressModalSlotContent? other) =>
        other is NIPEventSlotContent content
        && (eventInstance is null
            ? content.LTEventInstance is null
            : eventInstance.IsSameEventInstanceAs(content.LTEventInstance));
}
