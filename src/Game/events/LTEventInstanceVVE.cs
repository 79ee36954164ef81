namespace Marrowick.Game;

/// <summary>A run of a venue event.</summary>
public static class LTEventInstanceVVE
{
    /// <summary>Whose stations and supplies the player needs first.</summary>
    public static readonly ChapterType[] vveEligibilityCheckChapterTypes = [ChapterType.Episode, ChapterType.Story];

    /// <summary>Placements of buttons that wait until the player can take part.</summary>
    public static readonly string[] vveHudItems = ["hud_vve"];

    /// <summary>The player has what its levels need.</summary>
    [Unbuilt("events")]
    public static bool CanProceedToVVE(LTEventInstance instance) => false;
}
