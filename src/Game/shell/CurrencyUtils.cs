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
            .Where(episode => episode.IsActive(now))
            .Select(episode => config.currencies.GetValueOrDefault(episode.currencyId))
            .FirstOrDefault(currency => currency is not null);
    }
}
