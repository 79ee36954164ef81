namespace Marrowick.Game;

/// <summary>Chooses levels for the endless run.</summary>
public sealed class InfiniteQuickPlayLevelSelector : ASingleton<InfiniteQuickPlayLevelSelector>
{
    /// <summary>
    /// The level that unlocks something, or the undefined path if none has to: what the first level unlocks is always
    /// there, and the endless run asks for no level of the story.
    /// </summary>
    public static LevelPath UnlockFirstLevelOrIfAnInfiniteLevelIsSelected(LevelPath levelPath)
    {
        var inEndlessRun = LevelSelectionController.Instance.SelectedLevelType == Level.LevelType.infinite
            && (levelPath.chapterId > 1 || levelPath.levelId > 1);
        return LevelPath.IsAlwaysUnlocked(levelPath) || inEndlessRun ? LevelPath.Undefined : levelPath;
    }

    /// <summary>Leads to the next level of the endless run.</summary>
    [Unbuilt("endless")]
    public void NavigateToMapThenIntro() { }

    /// <summary>For those who lead elsewhere. The endless run cannot have begun yet.</summary>
    [Unbuilt("endless")]
    public static void LogErrorIfInfiniteModeIsOn() { }

    /// <summary>The part of town that the endless run shows itself as; 0 while it has none.</summary>
    [Unbuilt("endless")]
    public static int GetNeighborhoodId() => 0;

    /// <summary>As people call it in conversations.</summary>
    [Unbuilt("endless")]
    public static string GetVenueName() => "";

    /// <summary>The stars of the endless run.</summary>
    [Unbuilt("endless")]
    public static bool CanEarnCurrency(int currencyId) => false;
}
