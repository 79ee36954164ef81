using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Names what a counter counts, and says what it is for. A click opens it, too.</summary>
public sealed class CounterHint : HoverHint
{
    [Authored] internal AwardableItemType m_ItemType = AwardableItemType.Currency;
    [Authored] internal int m_ItemRefId;

    public override string Text =>
        base.Text is { Length: > 0 } use
            ? $"<b>{StringUtils.FirstToUpper(Item.GetName(displayQuantity: false))}</b>\n{use}"
            : "";

    private ItemQuantity Item => new(m_ItemType, m_ItemRefId, 2);

    protected override void PointerClicked(PointerEvent pointer) => HoverHints.Instance.OpenAfterClick(this);
}
