namespace Marrowick.Game;

/// <summary>Icons in texts and images.</summary>
public static partial class IconUtils
{
    private const string NoIcon = "? ";

    private static string Free => StringManager.Instance.GetString("GlobalStore:Free");

    public static string FormatAmountWithInlineIconTag(
        string? iconId, long currencyAmount, IconPlacement? iconPlacement = null) =>
        FormatInlineIconTag(iconId, iconPlacement) + StringUtils.FormatNumber(currencyAmount);

    /// <summary>Returns an empty string without an icon.</summary>
    public static string FormatAmountWithInlineIconTag(string? iconId) =>
        string.IsNullOrEmpty(iconId) ? "" : $"<sprite name=\"{iconId}\">";

    public static string FormatInlineIconTag(string? iconId, IconPlacement? iconPlacement = null)
    {
        var icon = FormatAmountWithInlineIconTag(iconId);
        return icon.Length == 0 ? NoIcon
            : iconPlacement is not { m_IconSize: var size, m_IconVOffset: var offset } ? icon
            : $"<size={size:+0;-0}><voffset={offset:+0.0#;-0.0#}em>{icon}</voffset></size>";
    }

    public static string GetIconIdForCurrencyWithId(int currencyId) =>
        StaticConfigController.Instance.Config?.currencies.GetValueOrDefault(currencyId)?.name ?? "";

    public static string GetIconIdForItemQuantity(ItemQuantity itemQuantity) => itemQuantity.type switch
    {
        AwardableItemType.Currency => GetIconIdForCurrencyWithId(itemQuantity.refId),
        AwardableItemType.Energy => "energy",
        AwardableItemType.Advertisement => "advertisement",
        _ => "",
    };

    /// <param name="defaultItem">Replaces an entry without a cost. Null shows "free".</param>
    public static string FormatItemQuantityWithInlineIconTag(
        ItemQuantity? itemQuantity, IconPlacement? iconPlacement = null, ItemQuantity? defaultItem = null)
    {
        if (itemQuantity is null)
            return "";
        var shown = itemQuantity is { refId: 0, quantity: 0 } ? defaultItem : itemQuantity;
        return shown is null
            ? Free
            : FormatAmountWithInlineIconTag(GetIconIdForItemQuantity(shown), shown.quantity, iconPlacement);
    }

    /// <param name="separator">Added after each entry, including the last.</param>
    /// <param name="iconPlacement">One per entry; may be shorter.</param>
    public static string FormatItemQuantitiesWithInlineIconTag(
        IReadOnlyList<ItemQuantity>? itemQuantities,
        string separator,
        IReadOnlyList<IconPlacement?>? iconPlacement = null,
        ItemQuantity? defaultItem = null)
    {
        if (itemQuantities is [])
        {
            if (defaultItem is null)
                return Free;
            itemQuantities = [defaultItem];
        }
        return string.Concat((itemQuantities ?? []).Select((line, i) =>
            FormatItemQuantityWithInlineIconTag(line, iconPlacement?.ElementAtOrDefault(i)) + separator));
    }

    /// <summary>Size and position of an icon relative to the text.</summary>
    public sealed class IconPlacement
    {
        public StaticConfig.CurrencyType m_CurrencyType;

        /// <summary>Added to the font size.</summary>
        public int m_IconSize;

        /// <summary>Upward offset in multiples of the font size.</summary>
        public float m_IconVOffset;
    }
}
