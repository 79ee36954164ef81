using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tells the player that there are no quests, or that more will come.</summary>
public sealed class NoQuestsSlot : Component, IProgressModalSlotView
{
    [Authored] internal CanvasGroup m_CanvasGroup;
    [Authored] internal CanvasTransform m_SlotBoundsRect = null!;
    [Authored] internal Label m_MessageLabel = null!;

    public IProgressModalSlotContent? Content { get; private set; }

    public Vector2 SlotBounds => m_SlotBoundsRect.Rect.Size;

    public void SetAlpha(float alpha) => m_CanvasGroup.Alpha = alpha;

    public bool SetContent(IProgressModalSlotContent? content)
    {
        if (content is not NoQuestsSlotContent { LTEventInstance: var instance })
            return false;
        Content = content;
        var areQuestsToCome = instance is not null && QuestManager.Instance.HasQuests(
            quest => quest.IsValid && quest.config!.ltEventId == instance.eventId && quest.State != QuestState.Complete);
        m_MessageLabel.Localize($"QuestModal:NoQuestsSlot:Msg_{(areQuestsToCome ? "NIPEventBackSoon" : "NoQuests")}");
        return true;
    }
}
