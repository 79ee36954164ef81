/*
 * Starts and stops camera moves by driving components on the object that holds the map input,
 * adding each component when it is first needed. A pan or a follow first ends whatever is running,
 * including a pending chunk load, then disables input and enables it again in its end callback.
 * Each PushDisable needs exactly one PopDisable, so a move must report its end once, however it
 * ends. Without a map input no move starts, but the callbacks are still called so that callers do
 * not wait forever.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Moves the town's camera for the game, one move at a time. Input is blocked meanwhile.</summary>
public sealed partial class MapCameraManager : MapSceneSingleton<MapCameraManager>
{
    private const string NoInput = "because there is no map input!";
    /// <summary>
    /// Keeps KillAllCameraMovementOperations from looping forever when each stopped move's callback
    /// starts another. After the last round a move may still be running.
    /// </summary>
    private const int MaxRestarts = 8;

    /// <summary>
    /// Must be matched by the removal in Destroy, or the event would still reach a destroyed
    /// manager.
    /// </summary>
    public MapCameraManager() => GameEventManager.AddObserver<OnTutorialSkippedEvent>(OnTutorialSkipped);

    public void CameraPanZoomTo(
        Vector3 targetCameraPosition,
        float targetCameraOrthoSize,
        float moveTimeOverride = 0,
        Action? onHalfway = null,
        Action<bool>? onComplete = null) =>
        CameraPanZoomTo(targetCameraPosition, targetCameraOrthoSize, "", moveTimeOverride, onHalfway, onComplete);

    /// <param name="tweenTypeOverride">Name of a <see cref="ValueTween.Type"/>; empty for the default.</param>
    /// <param name="moveTimeOverride">Seconds; 0 to derive the time from the distance.</param>
    /// <param name="onHalfway">Called exactly once, even if the move is interrupted.</param>
    /// <param name="onComplete">Receives true even if another move interrupts this one.</param>
    public void CameraPanZoomTo(
        Vector3 targetCameraPosition, float targetCameraOrthoSize, string tweenTypeOverride, float moveTimeOverride,
        Action? onHalfway, Action<bool>? onComplete)
    {
        var input = MapSceneManager.Instance.mapInput;
        if (input == null)
        {
            DebugUtils.LogError(
                "MapCameraManager.CameraPanZoomTo(): can't do a pan/zoom " + NoInput, maxRepetitions: 1);
            Fail(onHalfway, onComplete);
            return;
        }
        // Must come before the input is disabled for this move: ending the old move runs its
        // callbacks, which give back its own block and may even start moves that have to be
        // stopped too.
        KillAllCameraMovementOperations();
        var move = input.GetComponent<MapCameraPanZoomTo>();
        if (move == null)
            move = input.SceneObject.AddComponent<MapCameraPanZoomTo>();
        input.PushDisable();
        input.RememberPlace();
        move.Begin(
            targetCameraPosition, targetCameraOrthoSize, tweenTypeOverride, moveTimeOverride, onHalfway, () =>
            {
                // Given back before onComplete, so a callback that starts the next move or leaves
                // the player in control does not find this move's block in place.
                input.PopDisable();
                InvokeUtils.ProtectedInvoke(onComplete, true);
            });
    }

    /// <summary>Follows a moving object with the camera.</summary>
    /// <returns>Whether following is possible.</returns>
    public bool CameraFollow(
        SceneObject target, float targetCameraOrthoSize, float moveTimeOverride, Action? onComplete)
    {
        var input = MapSceneManager.Instance.mapInput;
        if (input == null)
        {
            DebugUtils.LogError("MapCameraManager.CameraFollow(): can't do a follow " + NoInput, maxRepetitions: 1);
            // Called although the method returns false, so a caller must not run its completion
            // again on false.
            InvokeUtils.ProtectedInvoke(onComplete);
            return false;
        }
        KillAllCameraMovementOperations();
        var follow = input.GetComponent<MapCameraFollow>();
        if (follow == null)
            follow = input.SceneObject.AddComponent<MapCameraFollow>();
        // Must precede Begin, which with a duration of 0 ends at once and calls PopDisable before
        // returning.
        input.PushDisable();
        input.RememberPlace();
        // A negative time becomes 0, so the follow ends immediately without moving the camera.
        // Unlike in a pan, 0 does not mean a time derived from the distance.
        follow.Begin(target, targetCameraOrthoSize, Math.Max(moveTimeOverride, 0), () =>
        {
            input.PopDisable();
            InvokeUtils.ProtectedInvoke(onComplete);
        });
        return true;
    }

    /// <summary>Shows the restaurants again, as when the town opened.</summary>
    internal void ReturnToFirstView()
    {
        // Uses InstanceOrNull, so a call with no town scene present does nothing.
        var input = MapSceneManager.InstanceOrNull?.mapInput;
        if (input != null)
            PrepareReturn(input, input.FirstViewPlace, input.FirstViewSize).Go();
    }

    /// <summary>Moves the camera as soon as nothing else goes on in town. See <see cref="MapCameraReturn"/>.</summary>
    internal static void ReturnWhenQuiet(Vector3 position, float size)
    {
        var input = MapSceneManager.InstanceOrNull?.mapInput;
        // Only prepares the return and leaves its start to the component, whereas
        // ReturnToFirstView calls Go on it right away.
        if (input != null)
            PrepareReturn(input, position, size);
    }

    /// <summary>Zooms back into the range that the player can reach.</summary>
    public void CameraZoomToAllowedRange(Action<bool>? onComplete)
    {
        var (input, camera) = (MapSceneManager.Instance.mapInput, Runtime.Drawing.MainCamera);
        if (input == null || camera == null)
        {
            InvokeUtils.ProtectedInvoke(onComplete, false);
            return;
        }
        // A size within the limits comes back unchanged, so the exact comparison is enough. With
        // limits of 4 to 10, a half height of 12 zooms to 10, while 7 reports true at once without
        // a move.
        var allowed = input.CurrentPanZoomLimits.Clamp(camera.HalfHeight);
        if (allowed == camera.HalfHeight)
            InvokeUtils.ProtectedInvoke(onComplete, true);
        else
            CameraPanZoomTo(camera.Transform.Position, allowed, onComplete: onComplete);
    }

    /// <summary>
    /// A pending chunk load counts as a move although the camera stands still, so that
    /// KillAllCameraMovementOperations cancels it too.
    /// </summary>
    public bool IsCameraMovementOperationInProgress() =>
        IsLoadLockInProgress() || IsCameraPanZoomInProgress() || IsCameraFollowInProgress();

    public bool IsCameraPanZoomInProgress()
    {
        var move = GetCameraPanZoomScript();
        return move != null && move.IsRunning;
    }

    public bool IsCameraFollowInProgress()
    {
        var follow = GetCameraFollowScript();
        return follow != null && follow.IsRunning;
    }

    /// <summary>Stops all moves, including those started by callbacks of the stopped ones, up to a limit.</summary>
    public void KillAllCameraMovementOperations()
    {
        // Ending a move runs its callback, which may start another of a kind already handled in
        // this round, so all three are checked again.
        for (var i = 0; i < MaxRestarts && IsCameraMovementOperationInProgress(); i++)
        {
            StopCurrentLoadLock();
            StopCurrentCameraPanZoom();
            StopCurrentCameraFollow();
        }
    }

    public void StopCurrentCameraPanZoom()
    {
        var move = GetCameraPanZoomScript();
        if (move != null)
            move.End();
    }

    /// <summary>
    /// End calls the follow's onComplete, which cannot tell a stop from a follow that ran its full
    /// time.
    /// </summary>
    public void StopCurrentCameraFollow()
    {
        var follow = GetCameraFollowScript();
        if (follow != null && follow.IsRunning)
            follow.End();
    }

    /// <summary>Returns null before the first move, like the next method.</summary>
    public MapCameraPanZoomTo? GetCameraPanZoomScript() => FindOnCamera<MapCameraPanZoomTo>();

    public MapCameraFollow? GetCameraFollowScript() => FindOnCamera<MapCameraFollow>();

    public override void Destroy()
    {
        GameEventManager.RemoveObserver<OnTutorialSkippedEvent>(OnTutorialSkipped);
        base.Destroy();
    }

    /// <summary>
    /// Null both without a map input and before the component was first added, so the progress
    /// checks answer false in either case.
    /// </summary>
    private static T? FindOnCamera<T>() where T : Component
    {
        var input = MapSceneManager.Instance.mapInput;
        return input == null ? null : input.GetComponent<T>();
    }

    /// <summary>
    /// Reuses one component per camera, so a later request calls Begin again on the same one
    /// instead of adding a rival.
    /// </summary>
    private static MapCameraReturn PrepareReturn(MapInput input, Vector3 position, float size)
    {
        var way = input.GetComponent<MapCameraReturn>();
        if (way == null)
            way = input.SceneObject.AddComponent<MapCameraReturn>();
        way.Begin(position, size);
        return way;
    }

    /// <summary>
    /// For moves that never start: onHalfway still comes before onComplete, so callers that do
    /// their work halfway are not left waiting.
    /// </summary>
    private static void Fail(Action? onHalfway, Action<bool>? onComplete)
    {
        InvokeUtils.ProtectedInvoke(onHalfway);
        InvokeUtils.ProtectedInvoke(onComplete, false);
    }

    private void OnTutorialSkipped(GameEvent e) => CameraZoomToAllowedRange(null);
}
