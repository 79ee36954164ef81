namespace Marrowick.Game;

/// <summary>Quest chain in the event list. Completed chains are sorted last.</summary>
public sealed class LTQuestSlotContent(LTActiveQuests? questChain) : IProgressModalSlotContent
{
    public LTActiveQuests? QuestChain => questChain;

    public int SortGroupKey => questChain is { AreAllQuestsComplete: false } ? 1 : 101;

    public int SortKey => questChain?.id ?? -1;

    public bool IsSameItemAs(IProgressModalSlotContent? other) =>
        other is LTQuestSlotContent content && content.QuestChain?.id == questChain?.id;
}
