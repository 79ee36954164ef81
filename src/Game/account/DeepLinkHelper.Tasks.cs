/*
 * Opens the progress window on a chosen tab and reports through a callback whether it is open. The
 * deep-link methods first bring the player to town if the quest assets are not loaded, then join
 * the from-map methods in NavigateFromMapToProgressModal. That method either switches the tab of a
 * window already on top, or clears other popups and pushes a new window. On this second route town
 * popups stay paused from before the trip until the callback has run.
 */
namespace Marrowick.Game;

/// <summary>Opens the window with all quests and goals.</summary>
public static partial class DeepLinkHelper
{
    private static bool IsQuestsUILoaded =>
        AssetRequirementSet.IsRequirementSetNameLoaded(AssetRequirementNames.kQuestsUI);

    /// <param name="withinLTEventInstance">Opens the window above the home screen of that event.</param>
    public static void NavigateFromMapToProgressModal(
        ProgressModal.Tab progressModalTab,
        LTEventInstance? withinLTEventInstance = null,
        Action<bool>? onNavigationCompleted = null)
    {
        // Refuses before anything is closed or paused, so a failure here leaves the player's
        // screen as it was.
        if (!IsQuestsUILoaded)
        {
            InvokeUtils.ProtectedInvoke(onNavigationCompleted, false);
            return;
        }
        var tab = progressModalTab == ProgressModal.Tab.None ? ProgressModal.Tab.Quests : progressModalTab;
        var current = ProgressModal.CurrentInstance;
        // Reuses the open window only if no event is requested. A window that belongs to an event
        // may switch to Quests, but a request for Events takes the full route and opens a new
        // window.
        if (current != null && current.IsShowing && current.IsTopLoadedScene && withinLTEventInstance is null
            && (current.LTEventInstance is null || tab != ProgressModal.Tab.Events))
        {
            current.CurrentTab = tab;
            InvokeUtils.ProtectedInvoke(onNavigationCompleted, true);
            return;
        }
        const MapQueuePauseSource source = MapQueuePauseSource.DeepLinkHelperGotoProgressModal;
        var queue = MapContentQueue.InstanceExists ? MapContentQueue.Instance : null;
        if (queue != null)
            queue.Pause(source);
        if (withinLTEventInstance is null)
            NavigateToMapAndRemovePopups(Open);
        else
            NavigateToLTEventHomeAndRemovePopups(withinLTEventInstance, Open);

        void Open(bool hasArrived)
        {
            if (hasArrived)
                TryToPushScene(ScenePaths.kProgressModal, () => Finish(true), () => Finish(false));
            else
                Finish(false);
        }

        void Finish(bool isOpen)
        {
            // Read again here because the push has created a window since the first check.
            var window = ProgressModal.CurrentInstance;
            if (isOpen && window != null)
                window.CurrentTab = tab;
            // The callback comes before the unpause, so the pause still holds while the caller
            // reacts.
            InvokeUtils.ProtectedInvoke(onNavigationCompleted, isOpen);
            if (queue != null)
                queue.Unpause(source);
        }
    }

    /// <summary>Leaves the player in town when the window cannot open yet.</summary>
    public static void DeepLinkToProgressModal(
        ProgressModal.Tab progressModalTab,
        LTEventInstance? withinLTEventInstance = null,
        Action<bool>? onNavigationCompleted = null)
    {
        // Being in town is enough to try: if the assets are still missing there, Go reports false
        // instead of travelling again.
        if (IsQuestsUILoaded || IsSceneLoadedAtIndex(ScenePaths.kMap, 0))
            Go();
        else
            NavigateToMapAndRemovePopups(isOnMap =>
            {
                if (isOnMap)
                    Go();
                else
                    InvokeUtils.ProtectedInvoke(onNavigationCompleted, false);
            });

        void Go() => NavigateFromMapToProgressModal(progressModalTab, withinLTEventInstance, onNavigationCompleted);
    }

    public static void NavigateFromMapToQuestsUI(Action<bool>? onNavigationCompleted = null) =>
        NavigateFromMapToProgressModal(ProgressModal.Tab.Quests, null, onNavigationCompleted);

    public static void DeepLinkToQuestsUI(Action<bool>? onNavigationCompleted = null) =>
        DeepLinkToProgressModal(ProgressModal.Tab.Quests, null, onNavigationCompleted);

    public static void NavigateFromMapToEventsUI(Action<bool>? onNavigationCompleted = null) =>
        NavigateFromMapToProgressModal(ProgressModal.Tab.Events, null, onNavigationCompleted);
}
