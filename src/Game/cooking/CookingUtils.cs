namespace Marrowick.Game;

/// <summary>Questions about the venues in which guests are cooked for.</summary>
public static class CookingUtils
{
    [Unbuilt("cooking")]
    public static bool IsFeatureUnlocked() => false;

    [Unbuilt("cooking")]
    public static void LoadLevelIntro(LTEventInstance? eventInstance, Action<bool>? onComplete = null) =>
        InvokeUtils.ProtectedInvoke(onComplete, false);

    public static bool IsInCookingLevel() =>
        LevelSelectionController.Instance.SelectedLevelType == Level.LevelType.cooking;
}
