using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The currency that ordinary levels give while an episode runs. None does yet.</summary>
[Unbuilt("days")]
public static class EpisodeUtils
{
    public static bool DoesLevelHaveAvailablePassiveEpisodeCurrency(int venueId, int chapterId, int levelId) => false;

    public static bool DoesVenueHaveAvailablePassiveEpisodeCurrency(int venueId) => false;

    /// <param name="onLoaded">Gets nothing without an episode.</param>
    public static void AsyncLoadEpisodeCurrencyIcon(Action<Sprite?> onLoaded) => onLoaded(null);
}
