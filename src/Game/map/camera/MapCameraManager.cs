using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Moves the town's camera for the game, one move at a time. Fingers do nothing meanwhile.</summary>
public sealed partial class MapCameraManager : MapSceneSingleton<MapCameraManager>
{
    /// <summary>Of the load that a move waits for; 0 for none.</summary>
    private int m_CameraStreamingLoadLockId;

    /// <param name="moveTimeOverride">Seconds; at 0 the way decides.</param>
    /// <param name="onHalfway">Called once, whatever becomes of the move.</param>
    /// <param name="onComplete">Hears of success also when another move cuts this one short.</param>
    public void CameraPanZoomTo(
        Vector3 targetCameraPosition,
        float targetCameraOrthoSize,
        float moveTimeOverride = 0,
        Action? onHalfway = null,
        Action<bool>? onComplete = null)
    {
        var input = MapSceneManager.Instance.mapInput;
        if (input == null)
        {
            DebugUtils.LogError(
                "MapCameraManager.CameraPanZoomTo(): can't do a pan/zoom because there is no map input!",
                maxRepetitions: 1);
            InvokeUtils.ProtectedInvoke(onHalfway);
            InvokeUtils.ProtectedInvoke(onComplete, false);
            return;
        }
        StopCurrentLoadLock();
        var move = GetCameraPanZoomScript();
        if (move == null)
            move = input.SceneObject.AddComponent<MapCameraPanZoomTo>();
        input.PushDisable();
        move.Begin(targetCameraPosition, targetCameraOrthoSize, moveTimeOverride, onHalfway, () =>
        {
            input.PopDisable();
            InvokeUtils.ProtectedInvoke(onComplete, true);
        });
    }

    /// <returns>False when the venue has no house in town.</returns>
    public bool CameraPanZoomToVenue(int venueId, Action<bool>? onComplete)
    {
        var button = MapVenueButton.Find(venueId);
        if (button == null)
            InvokeUtils.ProtectedInvoke(onComplete, false);
        else
            button.ZoomTo(onComplete);
        return button != null;
    }

    /// <summary>Has the part of town with its house brought first, and kept until the camera is there.</summary>
    public void CameraPanZoomToPotentiallyUnloadedVenue(int venueId, Action<bool>? onComplete = null)
    {
        var town = MapStreamingManager.Instance;
        if (town == null)
        {
            InvokeUtils.ProtectedInvoke(onComplete, false);
            return;
        }
        StopCurrentLoadLock();
        m_CameraStreamingLoadLockId = town.ForceLoadChunks(town.GetChunksWithVenueButton(venueId), locks =>
        {
            m_CameraStreamingLoadLockId = 0;
            if (locks is null)
                Finish(false);
            else
                CameraPanZoomToVenue(venueId, Finish);

            void Finish(bool hasMoved)
            {
                MapStreamingUtils.ReleaseAllLoadLocks(locks);
                InvokeUtils.ProtectedInvoke(onComplete, hasMoved);
            }
        });
    }

    public bool IsCameraMovementOperationInProgress()
    {
        var move = GetCameraPanZoomScript();
        return m_CameraStreamingLoadLockId > 0 || move != null && move.IsRunning;
    }

    private void StopCurrentLoadLock()
    {
        if (m_CameraStreamingLoadLockId > 0 && MapStreamingManager.InstanceExists)
            MapStreamingManager.Instance!.CancelForceLoadChunks(m_CameraStreamingLoadLockId);
    }

    private static MapCameraPanZoomTo? GetCameraPanZoomScript()
    {
        var input = MapSceneManager.Instance.mapInput;
        return input == null ? null : input.GetComponent<MapCameraPanZoomTo>();
    }
}
