namespace Marrowick.Game;

/// <summary>A run of a venue event.</summary>
public static class LTEventInstanceVVE
{
    /// <summary>Whose stations and supplies the player needs first.</summary>
    public static readonly ChapterType[] vveEligibilityCheckChapterTypes = [ChapterType.Episode, ChapterType.Story];
}
