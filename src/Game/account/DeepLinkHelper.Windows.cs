/*
 * Opens settings, sweepstakes, the town hall, building looks or a venue preview above the town.
 * Settings and sweepstakes go through OpenWindow, which leaves the bundle check, the trip and the
 * push to DeepLinkManager. The town hall and building looks travel to town here and start only on
 * arrival, while the venue preview makes no trip. Building looks and the preview also hold back
 * town activity, each under its own pause source, and every such hold must be released with the
 * same source.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Opens windows above the town.</summary>
public static partial class DeepLinkHelper
{
    /// <param name="tabName">Initial tab.</param>
    /// <param name="openAmazonMoments">Opens the partner offer on that tab.</param>
    public static void NavigateToSettingsMenu(
        string tabName, bool openAmazonMoments, Action<bool>? onNavigationCompleted = null) =>
        OpenWindow(ScenePaths.kSettingsMenu, onNavigationCompleted, scene =>
        {
            // A scene without tabs stays open as it is, and the navigation still counts as a
            // success.
            var tabs = scene.Find<UITabGroup>();
            if (tabs == null)
                return;
            tabs.SetInitialSelectedTabName(tabName);
            // The tab group may already have selected its first tab.
            tabs.SetActiveTab(tabName);
            // Left null when the offer is not requested, so one null check covers both that case
            // and a window without the button.
            var cards = openAmazonMoments ? scene.Find<AmazonIncentivesButtonCell>() : null;
            if (cards != null && StaticConfigController.Instance.GetConstants() is { amazonMomentsOffersAvailable: true })
                cards.OnButtonPressed();
        });

    /// <summary>Fails when there are no sweepstake rules.</summary>
    public static void NavigateToSweepstakesModal(Action<bool>? onNavigationCompleted = null)
    {
        // The length pattern also rejects missing constants and a null address, so neither needs
        // its own check.
        if (StaticConfigController.Instance.GetConstants() is { sweepstakesTermsAndConditionsUrl.Length: > 0 })
            OpenWindow(ScenePaths.kSweepstakesEntryModal, onNavigationCompleted);
        else
            Refuse(onNavigationCompleted);
    }

    /// <param name="specificItemToSelect">Item on the tab, within the category.</param>
    public static void NavigateToTownHallAndRemovePopups(
        int tabIndexToSelect,
        int categoryToSelect,
        object? specificItemToSelect,
        Action<bool>? onNavigationCompleted = null) =>
        NavigateToMapAndRemovePopups(isOnMap =>
        {
            // On arrival the callback passes to the town hall call, so it must not be invoked here
            // as well.
            if (isOnMap)
                SceneUtils.DisplayTownHall(
                    tabIndexToSelect, categoryToSelect, specificItemToSelect, onNavigationCompleted);
            else
                InvokeUtils.ProtectedInvoke(onNavigationCompleted, false);
        });

    /// <summary>Opens the selection of looks for a building in town.</summary>
    /// <param name="onNavigationCompleted">Called only on failure.</param>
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
            // Holds town popups back while the player chooses; the result callback below lifts the
            // pause whatever the result.
            if (MapContentQueue.InstanceExists)
                MapContentQueue.Instance!.Pause(source);
            MapSceneManager.Instance.BeginMapGroupSelection(
                mapItemGroupId, 0, 0, refreshQuestsOnSelectionSuccess, GroupTransition.TransitionSpeed.None, result =>
                {
                    // Looked up again because the selection can end much later, when the queue may
                    // be gone.
                    if (MapContentQueue.InstanceExists)
                        MapContentQueue.Instance!.Unpause(source);
                    InvokeUtils.ProtectedInvoke(onMapItemSelectionCompleted, result);
                });
        });

    /// <summary>Shows a preview of a locked venue. Requires that the player is in town.</summary>
    /// <returns>False when there is nothing to show.</returns>
    public static bool NavigateToVenueContentTeaser(int venueId, Action<bool>? onNavigationCompleted = null)
    {
        // Returns before anything is disabled, so there is nothing to undo.
        if (MapSceneManager.Instance.mapInput == null)
        {
            InvokeUtils.ProtectedInvoke(onNavigationCompleted, false);
            return false;
        }
        MapSceneManager.PushDisable(MapQueuePauseSource.DeepLinkHelperGotoVenueContentTeaser);
        if (StaticConfigController.Instance.GetVenueContentTeaserModal(venueId) is { } teaser)
        {
            // Finish goes along as the callback, so the matching PopDisable waits until it is
            // called.
            GenericSystemModal.Show(teaser, Finish, callDismissAPI: false, OpeningUtils.DescribeVenue(venueId));
            return true;
        }
        DebugUtils.LogError($"Unable to navigate to venue content teaser with venue id: {venueId}", maxRepetitions: 1);
        // Releases the disable taken above, which would otherwise outlast this failed call.
        Finish(false);
        return false;

        void Finish(bool isShown)
        {
            InvokeUtils.ProtectedInvoke(onNavigationCompleted, isShown);
            MapSceneManager.PopDisable(MapQueuePauseSource.DeepLinkHelperGotoVenueContentTeaser);
        }
    }

    /// <param name="fill">Called when the window has loaded, before it starts.</param>
    private static void OpenWindow(
        AssetPath scenePath, Action<bool>? onNavigationCompleted, Action<Scene>? fill = null) =>
        DeepLinkManager.NavigateToSceneFromMap(scenePath, onNavigationCompleted, fill: fill);
}
