namespace Marrowick.Game;

/// <summary>Questions about the venues in which guests are cooked for.</summary>
public static class CookingUtils
{
    public static bool IsInCookingLevel() =>
        LevelSelectionController.Instance.SelectedLevelType == Level.LevelType.cooking;
}
