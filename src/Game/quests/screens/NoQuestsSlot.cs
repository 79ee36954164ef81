/*
 * Fills a slot of the quest list with one message when there are no quests to show. SetContent
 * takes the event from its content, lets DescribeOpen collect lines about what is still open
 * there, and falls back to one of two localized messages when no line comes back. The text is
 * built once per call, so a later change of balance or progress appears only after SetContent runs
 * again.
 */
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
        // Null or another kind of content is refused and changes nothing. A null event still
        // passes, because the var pattern matches null too.
        if (content is not NoQuestsSlotContent { LTEventInstance: var instance })
            return false;
        Content = content;
        // False at once without an event. IsValid is tested before config is read.
        var areQuestsToCome = instance is not null && QuestManager.Instance.HasQuests(
            quest => quest.IsValid && quest.config!.ltEventId == instance.eventId && quest.State != QuestState.Complete);
        var open = DescribeOpen(instance);
        if (open.Length > 0)
            m_MessageLabel.Text = $"{StringManager.Instance.GetString("QuestModal:NoQuestsSlot:Event")}\n{open}";
        else
            m_MessageLabel.Localize($"QuestModal:NoQuestsSlot:Msg_{(areQuestsToCome ? "NIPEventBackSoon" : "NoQuests")}");
        return true;
    }

    /// <summary>Returns lines with the event's currency that is left to win, and what the player can spend on looks.</summary>
    private static string DescribeOpen(LTEventInstance? instance)
    {
        if (instance?.ltEvent is not { starCurrencyId: > 0 and var rosettes })
            return "";
        var lines = new List<string>();
        // Sums what is required minus what is met over the chapter's levels: 3 of 5 and 1 of 5 met
        // give 2 + 4 = 6. An ended event or a missing chapter gives 0, which drops the line.
        var left = LTEventUtils.IsEventEnded(instance, ServerTimeController.Instance.GetServerDateTime())
            ? 0
            : instance.chapter?.levels.Values.Sum(level => LTEventUtils.GetWinConditionsCount(instance, level.Path)
                - LTEventUtils.GetWinConditionsMet(instance, level.Path)) ?? 0;
        if (left > 0)
            Add("QuestModal:NoQuestsSlot:ToWin", left);
        if (StaticConfigController.Instance.Config?.mapCategories.Values
            .Any(category => category.eventId == instance.eventId && category.IsAnyMapItemForSale()) == true)
            Add("QuestModal:NoQuestsSlot:ForLooks", PlayerDataController.Instance.GetCurrencyBalance(rosettes));
        return string.Join('\n', lines);

        void Add(string locId, int quantity)
        {
            var amount = new ItemQuantity(AwardableItemType.Currency, rosettes, quantity);
            lines.Add(StringManager.Instance.GetString(
                locId, [IconUtils.FormatItemQuantitiesWithInlineIconTag([amount], "").TrimEnd()]));
        }
    }
}
