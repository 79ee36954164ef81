using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What all that shows loyalty asks.</summary>
internal static class LoyaltyUtils
{
    /// <summary>Event venues without cards.</summary>
    public static readonly int[] EventVenues = [9, 10];

    /// <summary>The venue of the second cooking event has none either, but counts as a place where guests are seen.</summary>
    public const int CookingVenue = 901;

    /// <summary>Whether the guest comes to a chapter there that can be played now.</summary>
    public static bool CharacterAppearsInActiveChapterInVenue(int characterId, int venueId) =>
        StaticConfigController.Instance.GetVenueById(venueId) is { } venue
        && CharacterGetUpgradesResponse.ChapterActiveCharacterIds.Any(entry =>
            entry.Key.venueId == venueId && entry.Value.Contains(characterId)
            && venue.GetChapterWithId(entry.Key.chapterId) is { } chapter && IsActive(venue, chapter));

    /// <summary>The number of a chapter in the whole story.</summary>
    public static int GetChapterNumber(int venueId, int chapterId) =>
        StaticConfigController.Instance.GetCumulativeStartingChapterNumber(venueId) + chapterId - 1;

    public static int GetLevel(int characterId, int venueId) =>
        PlayerDataController.Instance.GetVenueProgress(venueId)?.characterLoyalty.GetValueOrDefault(characterId)?.level
        ?? 1;

    /// <param name="looks">From the first level on. The last one stands for all that follow.</param>
    public static void ShowForLevel(SceneObject[] looks, int level)
    {
        foreach (var (i, look) in looks.Index())
            look.IsActive = i == Math.Min(level, looks.Length) - 1;
    }

    private static bool IsActive(Venue venue, Chapter chapter) => chapter.type switch
    {
        ChapterType.NIPEvent => LTEventUtils.IsActiveEventChapter(venue.id, chapter.id),
        ChapterType.Episode => venue.isRestaurantRow,
        _ => true,
    };
}
