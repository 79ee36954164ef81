namespace Marrowick.Game;

/// <summary>Takes the place of quests when there are none.</summary>
/// <param name="nipEventInstance">The event over whose home the log lies, if any.</param>
public sealed class NoQuestsSlotContent(LTEventInstance? nipEventInstance) : IProgressModalSlotContent
{
    public LTEventInstance? LTEventInstance => nipEventInstance;

    public int SortGroupKey => 1;

    public int SortKey => 0;

    public bool IsSameItemAs(IProgressModalSlotContent? other) =>
        other is NoQuestsSlotContent content
        && content.LTEventInstance?.instanceId == LTEventInstance?.instanceId;
}
