namespace Marrowick.Game;

public static partial class CurrencyUtils
{
    /// <summary>Returns the currency of the first running episode that has one.</summary>
    public static Currency? GetActiveEpisodeCurrency()
    {
        var config = StaticConfigController.Instance.Config;
        if (config is null)
            return null;
        var now = ServerTimeController.Instance.GetServerDateTime();
        return config.episodes
            .Where(episode => episode.IsEpisodeActive(now))
            .Select(episode => config.currencies.GetValueOrDefault(episode.currencyId))
            .FirstOrDefault(currency => currency is not null);
    }

    /// <summary>Message for a player who has too little of the item.</summary>
    public static string GetInsufficientString(AwardableItemType type, int refId) =>
        StringManager.Instance.GetString("Currency:Insufficient:" + GetName(type, refId));

    public static int GetTotal(IEnumerable<ItemQuantity>? items, int currencyId) =>
        (items ?? []).Where(item => item.type == AwardableItemType.Currency && item.refId == currencyId)
            .Sum(static item => item.quantity);

    public static Currency? GetFirstEventCurrencyFromItems(IEnumerable<ItemQuantity>? items) => (items ?? [])
        .Where(static item => item.type == AwardableItemType.Currency)
        .Select(static item => StaticConfigController.Instance.GetCurrencyById(item.refId))
        .FirstOrDefault(static currency => currency?.IsNIPCurrency() == true);

    /// <summary>
    /// Adds up the costs of two things that are bought together. Both must consist of currencies only.
    /// </summary>
    public static List<ItemQuantity> CombineCosts(IEnumerable<ItemQuantity>? iq1, IEnumerable<ItemQuantity>? iq2) =>
    [
        .. (iq1 ?? []).Concat(iq2 ?? []).GroupBy(static item => item.refId).Select(static same =>
            new ItemQuantity(AwardableItemType.Currency, same.Key, same.Sum(static item => item.quantity))),
    ];

    /// <summary>Returns type and id, and logs an error, for anything but a currency.</summary>
    public static string GetName(AwardableItemType type, int refId)
    {
        if (type == AwardableItemType.Currency)
            return StaticConfigController.Instance.GetCurrencyById(refId)?.name ?? "";
        DebugUtils.LogError(
            $"CurrencyUtils.GetInsufficientString: {type} is not a currency. To hint at the cause, returning "
            + $"parameters={type}:{refId}");
        return $"{type}:{refId}";
    }
}
