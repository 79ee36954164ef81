using Marrowick.Engine;

namespace Marrowick.Game;

public static partial class SceneUtils
{
    /// <summary>Opens the town hall at a tab, or switches the tab when it is already on top.</summary>
    /// <param name="specificItem">Item to select on the tab.</param>
    /// <param name="onComplete">Receives whether it is open. The player's mementos are requested first.</param>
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
        if (!TryShow())
            SceneManager.Instance.ForcePushScene(
                ScenePaths.kTownHall,
                Show,
                _ =>
                {
                    // Another call may have opened it in the meantime.
                    if (!TryShow())
                        InvokeUtils.ProtectedInvoke(onComplete, false);
                });

        bool TryShow()
        {
            var top = SceneManager.Instance.GetTopLoadedScene();
            if (top?.Name != ScenePaths.kTownHall.name)
                return false;
            Show(top);
            return true;
        }

        void Show(Scene? scene)
        {
            // Who has come for a certain look, or has already bought one, is not shown around.
            if (specificItem is not null || MapManager.OwnsTownHallLook)
                TutorialManager.Instance.Withdraw(new TutorialTrigger(TutorialTriggerType.PushScene, ScenePaths.kTownHall.name!));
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
