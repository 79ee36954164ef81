using Marrowick.Engine;

namespace Marrowick.Game;

public static partial class SceneUtils
{
    /// <summary>Opens the town hall at a tab, or shows it there when it is on top already.</summary>
    /// <param name="specificItem">What to select on the tab.</param>
    /// <param name="onComplete">Whether it is open. The player's mementos are asked for first.</param>
    public static void DisplayTownHall(
        int tabIndex, int category, object? specificItem = null, Action<bool>? onComplete = null) =>
        MementoManager.Instance.SyncMementos(
            canFailSilently: false,
            forceSync: true,
            response =>
            {
                if (response is { WasSuccessful: true })
                    OpenTownHall(tabIndex, category, specificItem, onComplete);
                else
                    InvokeUtils.ProtectedInvoke(onComplete, false);
            });

    public static void ShowTownHallTabCategoryItem(Scene? scene, int tabIndex, int category, object? specificItem)
    {
        var townHall = GetComponentInScene<TownHallModal>(scene);
        if (townHall != null)
            townHall.ShowTabCategoryItem(tabIndex, category, specificItem);
    }

    private static void OpenTownHall(int tabIndex, int category, object? specificItem, Action<bool>? onComplete)
    {
        var scenes = SceneManager.Instance;
        if (scenes.SceneAlreadyOnTop(ScenePaths.kTownHall))
            Show(scenes.GetTopLoadedScene());
        else
            scenes.ForcePushScene(
                ScenePaths.kTownHall, Show, _ => InvokeUtils.ProtectedInvoke(onComplete, false));

        void Show(Scene? scene)
        {
            try
            {
                ShowTownHallTabCategoryItem(scene, tabIndex, category, specificItem);
            }
            finally
            {
                InvokeUtils.ProtectedInvoke(onComplete, true);
            }
        }
    }
}
