using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Currency of the running episode, which ordinary levels give too.</summary>
public static class EpisodeUtils
{
    private static StaticConfigController Config => StaticConfigController.Instance;

    /// <summary>Returns 0 without an episode.</summary>
    public static int GetActiveEpisodeOwnedCurrency() => Config.GetFirstActiveEpisodeConfig() is { } episode
        ? PlayerDataUtils.GetOwnedCurrencyAmount(episode.currencyId)
        : 0;

    /// <summary>Quantity that the player gets of a reward's item: a totem doubles the currency.</summary>
    public static int GetQuantityWithTotem(ItemQuantity item) =>
        item.GetCurrency()?.id == (int)StaticConfig.CurrencyType.kGenericEpisodeCurrency
        && TotemBoostManager.Instance.GetIsTotemBoostActive(TotemBoostType.EpisodeCurrency)
            ? 2 * item.quantity
            : item.quantity;

    /// <summary>Text for a quantity of the currency, such as "+20", or "2×20" while a totem doubles it.</summary>
    /// <param name="quantity">Quantity that the player gets.</param>
    public static string FormatGain(int quantity) =>
        TotemBoostManager.Instance.GetIsTotemBoostActive(TotemBoostType.EpisodeCurrency)
            ? StringUtils.FormatNumbers($"2×{quantity / 2}")
            : StringUtils.FormatNumbers($"+{quantity}");

    /// <summary>Returns true when the level has an unreached goal that pays episode currency.</summary>
    public static bool DoesLevelHaveAvailablePassiveEpisodeCurrency(int venueId, int chapterId, int levelId) =>
        IsMeterRunning()
        && LevelSelectionController.IsFiniteLevelUnlocked(venueId, chapterId, levelId)
        && VenueProgressUtils.GetLevelMapForChapter(venueId, chapterId)?.GetValueOrDefault(levelId) is { } level
        && HasCurrencyLeft(level);

    public static bool DoesVenueHaveAvailablePassiveEpisodeCurrency(int venueId) =>
        IsMeterRunning()
        && Config.GetVenueById(venueId) is { } venue
        && venue.chapters.Values.Any(chapter => chapter.levels.Keys.Any(
            levelId => DoesLevelHaveAvailablePassiveEpisodeCurrency(venueId, chapter.id, levelId)));

    /// <summary>Loads the goal rewards of these levels, which the queries above depend on.</summary>
    /// <param name="onKnown">Not called without an episode.</param>
    public static void LearnGoalRewards(IEnumerable<Level> levels, Action onKnown)
    {
        if (IsMeterRunning())
            RewardManager.Instance.LoadUncachedRewards(
                levels.SelectMany(static level => level.winConditions)
                    .Select(static goal => goal.rewardId)
                    .Where(static id => id > 0),
                _ => onKnown());
    }

    /// <param name="onLoaded">Not called without an episode.</param>
    public static void AsyncLoadEpisodeCurrencyIcon(Action<AssetPath, Sprite?> onLoaded)
    {
        if (Config.GetFirstActiveEpisodeConfig() is { currencyId: > 0 } episode
            && Config.GetCurrencyById(episode.currencyId)?.GetIcon() is { } icon)
            DLCController.Instance.AssetLoader.LoadAsync(icon.Path, onLoaded);
    }

    private static bool IsMeterRunning() =>
        Config.GetFirstActiveEpisodeConfig() is not null
        && DashboardManager.Instance.CachedGetResponse is { FreeCurrencyMeter.Length: > 0 };

    private static bool HasCurrencyLeft(Level level) => WinConditionUtils.GetWinConditionsForLevel(level)
        .Skip(WinConditionUtils.GetNumMet(level.winConditions, level))
        .Any(static goal => RewardManager.Instance.CountActiveEpisodeCurrencyInReward(goal.rewardId) > 0);
}
