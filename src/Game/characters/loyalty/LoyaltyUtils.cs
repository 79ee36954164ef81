using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shared queries about loyalty.</summary>
internal static class LoyaltyUtils
{
    /// <summary>Event venues without loyalty cards.</summary>
    public static readonly int[] EventVenues = [9, 10];

    /// <summary>
    /// Venue of the second fish van event. It has no loyalty cards, but counts as a place where guests appear.
    /// </summary>
    public const int CookingVenue = 901;

    /// <summary>Returns whether the guest appears in an unlocked chapter of the venue.</summary>
    public static bool CharacterAppearsInActiveChapterInVenue(int characterId, int venueId) =>
        StaticConfigController.Instance.GetVenueById(venueId) is { } venue
        && CharacterGetUpgradesResponse.ChapterActiveCharacterIds.Any(entry =>
            entry.Key.venueId == venueId && entry.Value.Contains(characterId)
            && venue.GetChapterWithId(entry.Key.chapterId) is { } chapter && IsActive(venue, chapter));

    /// <summary>Number of a chapter in the whole story.</summary>
    public static int GetChapterNumber(int venueId, int chapterId) =>
        StaticConfigController.Instance.GetCumulativeStartingChapterNumber(venueId) + chapterId - 1;

    public static int GetLevel(int characterId, int venueId) =>
        PlayerDataController.Instance.GetVenueProgress(venueId)?.characterLoyalty.GetValueOrDefault(characterId)?.level
        ?? 1;

    /// <summary>
    /// Whether hearts of the guest help to reach the next guest level or, in the store, the goal of the next shift.
    /// </summary>
    public static bool AreHeartsUseful(Character guest, bool isInStore) =>
        !CharacterDataUtils.IsCharacterAtMaxLevel(CharacterDataUtils.GetCharacterData(guest.id), guest)
        || isInStore && VenueStoreUtils.FindGoal() is Level.WinConditionType.Hearts or Level.WinConditionType.ProjectPoints;

    /// <param name="looks">Starting with level 1. The last one is used for all higher levels.</param>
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
