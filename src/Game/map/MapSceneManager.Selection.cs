/*
 * Opens the screen on which the player chooses a place's design. Markers are hidden and the
 * place's chunks loaded; then either its ExtraMapChange plays an opening sequence, or
 * PushMapGroupSelectUI pushes the screen, pans the camera and starts it. Each step that must be
 * undone adds its undoing to onComplete, so a way out has to call that delegate, and a step must
 * add its part before handing the delegate on.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Selection of a place's design by the player.</remarks>
public sealed partial class MapSceneManager
{
    /// <summary>Part of the screen in which the place is shown, between the list of designs and the counters.</summary>
    private static readonly Rect s_PlaceOnScreen = new(0, 0.5f, 1, 0.39f);

    /// <summary>Returns null when there is none.</summary>
    public static MapGroupSelectUI? FindMapGroupSelectUI(Scene scene) => scene.Roots
        .Select(static root => root.GetComponent<MapGroupSelectUI>())
        .FirstOrDefault(static screen => screen != null);

    /// <param name="startMapItemId">Design to start with; 0 for none.</param>
    public void BeginMapGroupSelection(
        int mapGroupId, int startMapItemId, int questId, bool refreshQuestsOnSuccess,
        GroupTransition.TransitionSpeed finalTransition, Action<SuccessFailCancel>? onComplete,
        Action? onMapGroupSelectionShown = null)
    {
        if (MapManager.GetMapItemGroupFromId(mapGroupId) is not { } group)
        {
            InvokeUtils.ProtectedInvoke(onComplete, SuccessFailCancel.Failure);
            return;
        }
        // An id of 0, or one that is not in this group, becomes null, and the screen starts with
        // the current design.
        var start = startMapItemId != 0 && group.TryGetMapItem(startMapItemId, out var item) ? item.name : null;
        BeginMapGroupSelection(
            group.name, start, questId, refreshQuestsOnSuccess, finalTransition, onComplete, onMapGroupSelectionShown);
    }

    /// <param name="startMapItemName">Design to show first; null for the current one.</param>
    /// <param name="questId">Quest that opened the selection; 0 for none.</param>
    /// <param name="finalTransition">Transition to the chosen design.</param>
    /// <param name="onMapGroupSelectionShown">Called when the player can choose.</param>
    public void BeginMapGroupSelection(
        string mapGroupName, string? startMapItemName, int questId, bool refreshQuestsOnSuccess,
        GroupTransition.TransitionSpeed finalTransition, Action<SuccessFailCancel>? onComplete,
        Action? onMapGroupSelectionShown = null)
    {
        // Checked before anything is hidden or loaded, so this exit has nothing to undo.
        if (MapManager.GetMapItemGroupFromName(mapGroupName) is null)
        {
            DebugUtils.LogError(
                $"Server map group with name '{mapGroupName}' doesn't exist! Can't open map group selection UI because "
                + "of this!");
            InvokeUtils.ProtectedInvoke(onComplete, SuccessFailCancel.Failure);
            return;
        }
        PushHideExtraMapChangeDoobers();
        // Comes after the caller's own callback, since combined delegates run in the order they
        // were added. It also works when the caller passed null, as += then yields a delegate with
        // only this step.
        onComplete += _ => PopHideExtraMapChangeDoobers();
        var town = MapStreamingManager.Instance;
        var chunks = town == null ? [] : town.GetChunksWithGroupSelector(mapGroupName);
        MapCameraManager.Instance.ForceLoadChunksAsCameraOperation(chunks, loadLocks =>
        {
            // Null means that the chunks could not be loaded. There are no locks to release, and
            // onComplete already brings the markers back.
            if (loadLocks is null)
            {
                InvokeUtils.ProtectedInvoke(onComplete, SuccessFailCancel.Failure);
                return;
            }
            // Holds the locks until the selection ends. Must come before onComplete is passed on
            // below: delegates are immutable, so a later addition would not reach the receiver.
            onComplete += _ => MapStreamingUtils.ReleaseAllLoadLocks(loadLocks);
            var change = GetExtraMapChange(mapGroupName);
            if (change != null)
            {
                change.PlayInitialSelectionSequence(
                    startMapItemName, questId, refreshQuestsOnSuccess, finalTransition, onComplete,
                    onMapGroupSelectionShown);
            }
            else
            {
                PushMapGroupSelectUI(
                    mapGroupName, startMapItemName, questId, refreshQuestsOnSuccess, finalTransition, onComplete,
                    onMapGroupSelectionShown);
            }
        });
    }

    /// <summary>
    /// Neither hides the markers nor loads the place; BeginMapGroupSelection does so beforehand,
    /// and its undoing travels in onComplete.
    /// </summary>
    public void PushMapGroupSelectUI(
        string mapGroupName, string? startMapItemName, int questId, bool refreshQuestsOnSuccess,
        GroupTransition.TransitionSpeed finalTransition, Action<SuccessFailCancel>? onComplete,
        Action? onMapGroupSelectionShown = null)
    {
        SceneManager.Instance.PushScene(
            ScenePaths.kMapGroupSelect, OnPushed,
            _ => InvokeUtils.ProtectedInvoke(onComplete, SuccessFailCancel.Failure));

        void OnPushed(Scene scene)
        {
            var screen = FindMapGroupSelectUI(scene);
            if (screen == null)
            {
                Log.Error("map group select UI is not found");
                Fail(scene);
                return;
            }
            // Stays inactive during the pan, until Show turns it on.
            screen.SceneObject.IsActive = false;
            // Noted before the pan begins, because the camera then leaves this position. Null when
            // there is no town input.
            screen.m_CameraBefore = mapInput == null ? null : mapInput.Transform.Position;
            MapCameraManager.Instance.CameraPanZoomTo(
                mapGroupName, s_PlaceOnScreen, null, hasMoved =>
                {
                    // The screen may have been destroyed while the camera moved, so it is tested
                    // again; that case ends in Refuse just like a failed pan.
                    if (hasMoved && screen != null)
                        Show(screen);
                    else
                        Refuse(scene);
                },
                overrideMinScaleBounds: false, overrideMaxScaleBounds: true);
        }

        void Show(MapGroupSelectUI screen)
        {
            screen.SceneObject.IsActive = true;
            // Must precede Init, which then receives an onComplete that also brings the characters
            // back.
            ClearView();
            InvokeUtils.ProtectedInvoke(onMapGroupSelectionShown);
            screen.Init(mapGroupName, startMapItemName, questId, onComplete, refreshQuestsOnSuccess, finalTransition);
        }

        // Gulls and passers-by would stand in front of what the player is choosing.
        void ClearView()
        {
            var people = MapCharacterManager.Instance;
            if (people == null)
                return;
            people.HideNonQuestCharacters(keepsSwimming: true);
            // Tests the manager again when the selection ends, as it may have been destroyed by
            // then.
            onComplete += _ =>
            {
                if (people != null)
                    people.ShowAllCharacters();
            };
        }

        void Refuse(Scene scene)
        {
            DebugUtils.LogError(
                $"Failed to open the group selector for map group with name '{mapGroupName}' because a camera pan/zoom "
                + "failed! Is there already another camera pan/zoom in progress? Or did it fail for some other reason?");
            Fail(scene);
        }

        // Common exit once the screen has been pushed: pops it, then reports, which also runs the
        // undoing collected in onComplete so far.
        void Fail(Scene scene)
        {
            SceneManager.Instance.PopScene(scene, allowWhenTransitioning: true);
            InvokeUtils.ProtectedInvoke(onComplete, SuccessFailCancel.Failure);
        }
    }
}
