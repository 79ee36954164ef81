using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Names what a counter counts, and says what it is for. A click opens it, too.</summary>
public sealed class CounterHint : HoverHint
{
    [Authored] internal AwardableItemType m_ItemType = AwardableItemType.Currency;
    [Authored] internal int m_ItemRefId;

    public override string Text
    {
        get
        {
            // Two, for the plural.
            var item = new ItemQuantity(m_ItemType, m_ItemRefId, 2);
            var use = item.GetEffect() is { Length: > 0 } effect
                ? effect
                : StringManager.Instance.GetString($"Hint:{m_ItemType}:{m_ItemRefId}");
            return $"<b>{StringUtils.FirstToUpper(item.GetName(displayQuantity: false))}</b>\n{use}";
        }
    }

    protected override void PointerClicked(PointerEvent pointer) => HoverHints.Instance.OpenAfterClick(this);
}
