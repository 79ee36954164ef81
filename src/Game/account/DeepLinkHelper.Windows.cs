using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Ways to windows over the town.</summary>
public static partial class DeepLinkHelper
{
    /// <param name="tabName">The tab to begin with.</param>
    /// <param name="openAmazonMoments">Opens the offer on that tab.</param>
    public static void NavigateToSettingsMenu(
        string tabName, bool openAmazonMoments, Action<bool>? onNavigationCompleted = null) =>
        OpenWindow(ScenePaths.kSettingsMenu, onNavigationCompleted, scene =>
        {
            var tabs = scene.Find<UITabGroup>();
            if (tabs == null)
                return;
            tabs.SetInitialSelectedTabName(tabName);
            // The group may have selected its first tab already.
            tabs.SetActiveTab(tabName);
            var cards = openAmazonMoments ? scene.Find<AmazonIncentivesButtonCell>() : null;
            if (cards != null && StaticConfigController.Instance.GetConstants() is { amazonMomentsOffersAvailable: true })
                cards.OnButtonPressed();
        });

    /// <summary>There is a draw only while it has terms.</summary>
    public static void NavigateToSweepstakesModal(Action<bool>? onNavigationCompleted = null)
    {
        if (StaticConfigController.Instance.GetConstants() is { sweepstakesTermsAndConditionsUrl.Length: > 0 })
            OpenWindow(ScenePaths.kSweepstakesEntryModal, onNavigationCompleted);
        else
            Refuse(onNavigationCompleted);
    }

    /// <param name="specificItemToSelect">On the tab, within the category.</param>
    public static void NavigateToTownHallAndRemovePopups(
        int tabIndexToSelect,
        int categoryToSelect,
        object? specificItemToSelect,
        Action<bool>? onNavigationCompleted = null) =>
        NavigateToMapAndRemovePopups(isOnMap =>
        {
            if (isOnMap)
                SceneUtils.DisplayTownHall(
                    tabIndexToSelect, categoryToSelect, specificItemToSelect, onNavigationCompleted);
            else
                InvokeUtils.ProtectedInvoke(onNavigationCompleted, false);
        });

    /// <summary>Lets the player choose the look of a place in town.</summary>
    /// <param name="onNavigationCompleted">Only hears when there is no way there.</param>
    public static void NavigateFromMapToMapItemSelectionUI(
        int mapItemGroupId,
        bool refreshQuestsOnSelectionSuccess,
        Action<bool>? onNavigationCompleted = null,
        Action<SuccessFailCancel>? onMapItemSelectionCompleted = null) =>
        NavigateToMapAndRemovePopups(isOnMap =>
        {
            if (!isOnMap)
            {
                InvokeUtils.ProtectedInvoke(onNavigationCompleted, false);
                return;
            }
            const MapQueuePauseSource source = MapQueuePauseSource.DeepLinkHelperGotoMapItemSelectionUI;
            if (MapContentQueue.InstanceExists)
                MapContentQueue.Instance!.Pause(source);
            MapSceneManager.Instance.BeginMapGroupSelection(
                mapItemGroupId, 0, 0, refreshQuestsOnSelectionSuccess, GroupTransition.TransitionSpeed.None, result =>
                {
                    if (MapContentQueue.InstanceExists)
                        MapContentQueue.Instance!.Unpause(source);
                    InvokeUtils.ProtectedInvoke(onMapItemSelectionCompleted, result);
                });
        });

    /// <summary>Shows what a venue will be that is not open yet. The player has to be in town.</summary>
    /// <returns>Whether there is something to show.</returns>
    public static bool NavigateToVenueContentTeaser(int venueId, Action<bool>? onNavigationCompleted = null)
    {
        if (MapSceneManager.Instance.mapInput == null)
        {
            InvokeUtils.ProtectedInvoke(onNavigationCompleted, false);
            return false;
        }
        MapSceneManager.PushDisable(MapQueuePauseSource.DeepLinkHelperGotoVenueContentTeaser);
        if (StaticConfigController.Instance.GetVenueContentTeaserModal(venueId) is { } teaser)
        {
            GenericSystemModal.Show(teaser, Finish, callDismissAPI: false);
            return true;
        }
        DebugUtils.LogError($"Unable to navigate to venue content teaser with venue id: {venueId}", maxRepetitions: 1);
        Finish(false);
        return false;

        void Finish(bool isShown)
        {
            InvokeUtils.ProtectedInvoke(onNavigationCompleted, isShown);
            MapSceneManager.PopDisable(MapQueuePauseSource.DeepLinkHelperGotoVenueContentTeaser);
        }
    }

    /// <param name="fill">The window is up and has not started.</param>
    private static void OpenWindow(
        AssetPath scenePath, Action<bool>? onNavigationCompleted, Action<Scene>? fill = null) =>
        DeepLinkManager.NavigateToSceneFromMap(scenePath, onNavigationCompleted, fill: fill);
}
