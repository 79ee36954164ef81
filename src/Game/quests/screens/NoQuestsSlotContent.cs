namespace Marrowick.Game;

/// <summary>Replaces the quests when there are none.</summary>
/// <param name="nipEventInstance">Event whose home screen lies below the quest log, or null.</param>
public sealed class NoQuestsSlotContent(LTEventInstance? nipEventInstance) : IProgressModalSlotContent
{
    public LTEventInstance? LTEventInstance => nipEventInstance;

    public int SortGroupKey => 1;

    public int SortKey => 0;

    public bool IsSameItemAs(IProgressModalSlotContent? other) =>
        other is NoQuestsSlotContent content
        && content.LTEventInstance?.instanceId == LTEventInstance?.instanceId;
}
