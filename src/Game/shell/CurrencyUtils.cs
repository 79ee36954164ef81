namespace Marrowick.Game;

public static partial class CurrencyUtils
{
    /// <summary>That of the first episode that runs now and has one.</summary>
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

    /// <summary>What to tell a player who has too little of it.</summary>
    public static string GetInsufficientString(AwardableItemType type, int refId) =>
        StringManager.Instance.GetString("Currency:Insufficient:" + GetName(type, refId));

    private static string GetName(AwardableItemType type, int refId)
    {
        if (type == AwardableItemType.Currency)
            return StaticConfigController.Instance.GetCurrencyById(refId)?.name ?? "";
        DebugUtils.LogError(
            $"CurrencyUtils.GetInsufficientString: {type} is not a currency. To hint at the cause, returning "
            + $"parameters={type}:{refId}");
        return $"{type}:{refId}";
    }
}
