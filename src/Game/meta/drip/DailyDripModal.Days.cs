/*
 * Builds the row of day slots, matches the window to the first gift and adds up the total.
 * TakeSlots must run before FillScrollView, because it gathers the slots from the scene that
 * TakeSlot then hands out or copies. Decorate and ShowTotal read rewards that are already cached,
 * and leave out what is not there.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Row of days and their total value.</remarks>
public partial class DailyDripModal
{
    /// <summary>Contains some slots. The first is also the template for more.</summary>
    [Authored] internal ScrollView m_ScrollRect;

    [Authored] internal float m_SlotSpacing;

    /// <summary>
    /// Slots from the scene that are not in use yet. Index 0 stays in the list as the template.
    /// </summary>
    private readonly List<DailyDripSlot> m_IncludedSlots = [];
    private readonly List<DailyDripSlot> m_Slots = [];

    private void TakeSlots()
    {
        if (m_ScrollRect.Content == null)
            return;
        m_IncludedSlots.AddRange(m_ScrollRect.Content.SceneObject.FindAllBelow<DailyDripSlot>(withInactive: true));
        foreach (var slot in m_IncludedSlots)
            slot.SceneObject.IsActive = false;
    }

    /// <summary>
    /// Uses up the spare slots from index 1 on, then copies index 0. With 3 slots in the scene and
    /// 5 days, two are taken and three are copied, while the template itself stays hidden.
    /// </summary>
    private DailyDripSlot TakeSlot(SceneObject content)
    {
        DailyDripSlot slot;
        if (m_IncludedSlots.Count > 1)
        {
            slot = m_IncludedSlots[1];
            m_IncludedSlots.RemoveAt(1);
        }
        else
        {
            slot = m_IncludedSlots[0].SceneObject.CopyUnder(content).GetComponent<DailyDripSlot>()!;
        }
        slot.SceneObject.IsActive = true;
        return slot;
    }

    /// <param name="status">Null before the purchase.</param>
    private void FillScrollView(DailyDripDay[] days, DailyDripStatus? status)
    {
        var content = m_ScrollRect.Content;
        if (content == null || m_IncludedSlots.Count == 0)
            return;
        var isDue = status is not null && NowMS >= status.nextCollectionAvailableDate;
        foreach (var day in days)
        {
            var slot = TakeSlot(content.SceneObject);
            slot.Populate(day, StateOf(day), DayCollectStarted, OnCollectFlourishComplete);
            // Only the next day counts down, and only while its time has not come.
            if (status is not null && !isDue && day.dayNum == status.nextCollectionDay)
                slot.StartNextDayTimer(status.nextCollectionAvailableDate);
            m_Slots.Add(slot);
        }
        if (m_Slots.Count == 0)
            return;
        var size = ((CanvasTransform)m_Slots[0].Transform).Rect.Size;
        // With slots 100 wide, a spacing of 10 and 7 days, the step is 110 and the content is 7 ×
        // 110 − 10 = 760 wide, or as wide as the view if that is more. The slots' X positions are
        // 50, 160, 270 and so on.
        var way = size.X + m_SlotSpacing;
        content.Size = content.Size with
        {
            X = Math.Max(m_ScrollRect.Transform.Rect.Width, way * m_Slots.Count - m_SlotSpacing),
        };
        foreach (var (i, slot) in m_Slots.Index())
            ((CanvasTransform)slot.Transform).AnchoredPosition = new Vector2(size.X / 2 + i * way, -size.Y / 2);

        // With day 3 next, days 1 and 2 are collected, day 3 is collectable once due and otherwise
        // uncollected, and later days are uncollected.
        DailyDripSlotState StateOf(DailyDripDay day) => status switch
        {
            null => DailyDripSlotState.Unpurchased,
            _ when day.dayNum < status.nextCollectionDay => DailyDripSlotState.Collected,
            _ when day.dayNum == status.nextCollectionDay && isDue => DailyDripSlotState.Collectable,
            _ => DailyDripSlotState.Uncollected,
        };
    }

    /// <summary>Decorates the basket to match its first gift.</summary>
    private void Decorate(int dripId, DailyDripDay[] days)
    {
        // Without days or a cached reward the window keeps the look it has in the scene.
        if (days is not [var first, ..] || RewardManager.Instance.GetRewardSync(first.GetRewardId(dripId)) is not { } reward)
            return;
        foreach (var image in m_ReplaceableImages)
            reward.ReplaceImage(image, null);
        var isCoins = reward.contents is [{ type: AwardableItemType.Currency, refId: (int)StaticConfig.CurrencyType.kCoins }, ..];
        if (isCoins)
            GameObjectUtils.LazySetActive(m_CurrencyHud.SceneObject.FindChild(StaticCurrencyHud.Gems), false);
    }

    /// <summary>Adds up only gifts of the same kind as the first.</summary>
    private void ShowTotal(DailyDripDay[] days)
    {
        // Stays hidden until the display reports back from Populate, and for good if there is
        // nothing to add up.
        m_TotalItemDisplay.SceneObject.IsActive = false;
        var gifts = days.Select(GiftOf).OfType<ItemQuantity>().ToArray();
        if (gifts is not [var first, ..])
            return;
        // Gifts of 100 coins, 200 coins and 5 gems give 300 coins, because the first gift sets the
        // kind.
        var total = gifts.Where(gift => (gift.type, gift.refId) == (first.type, first.refId)).Sum(static gift => gift.quantity);
        if (total > 0)
            m_TotalItemDisplay.Populate(
                new ItemQuantity(first.type, first.refId, total),
                (_, _) => m_TotalItemDisplay.SceneObject.IsActive = true);

        // The day's own gift comes first, then the cached reward. A day with neither gives null,
        // which OfType drops.
        static ItemQuantity? GiftOf(DailyDripDay day) => day.rewards is [var gift, ..]
            ? gift
            : RewardManager.Instance.GetRewardSync(day.rewardId)?.GetItemQuantities().FirstOrDefault();
    }
}
