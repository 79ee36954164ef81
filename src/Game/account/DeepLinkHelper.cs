namespace Marrowick.Game;

/// <summary>Ways through the game that links and screens share.</summary>
public static class DeepLinkHelper
{
    /// <summary>Whether the player could go there; ids of 0 ask for less.</summary>
    public static bool CanNavigateToFiniteLevel(int venueId, int chapterId, int levelId) =>
        LevelSelectionController.IsVenueUnlocked(venueId)
        && (chapterId <= 0 || LevelSelectionController.IsFiniteChapterUnlocked(venueId, chapterId))
        && (levelId <= 0 || LevelSelectionController.IsFiniteLevelUnlocked(venueId, chapterId, levelId));
}
