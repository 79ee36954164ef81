using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Takes the player to the chest. Other popups in town are paused meanwhile.</remarks>
public sealed partial class VovadazTreasureManager
{
    /// <summary>Half the visible height at the chest.</summary>
    private const float ChestZoom = 5;

    public void ShowCurrentChestLocationOnMap() => GoToMap(
        MapQueuePauseSource.VovadazShowCurrentChestOnMap,
        (_, finish) =>
        {
            var location = MapVovadazTreasureManager.Instance.GetCurrentChestLocation();
            if (location == null)
                finish(false);
            else
                MapCameraManager.Instance.CameraPanZoomTo(location.Transform.Position, ChestZoom, onComplete: finish);
        },
        null);

    /// <param name="onComplete">Receives whether the dig was shown and any reward collected.</param>
    public void ShowNextDigOnMap(Action<bool>? onComplete) => GoToMap(
        MapQueuePauseSource.VovadazShowNextDigOnMap,
        (hasArrived, finish) =>
        {
            if (!hasArrived)
            {
                Refuse("Navigate to map failed!");
                return;
            }
            var location = MapVovadazTreasureManager.Instance.GetCurrentChestLocation();
            if (location == null)
            {
                Refuse("No chest location!");
                return;
            }
            location.GetChestInstanceOrWaitUntilLoaded(chest =>
            {
                if (chest == null)
                    Refuse("No chest instance!");
                else
                    chest.DoDigSequence(finish);
            });

            void Refuse(string problem)
            {
                DebugUtils.LogError(problem, maxRepetitions: 1);
                finish(false);
            }
        },
        onComplete);

    /// <param name="act">Receives whether the player is in town, and a callback for the result.</param>
    private static void GoToMap(
        MapQueuePauseSource source, Action<bool, Action<bool>> act, Action<bool>? onComplete)
    {
        // Coming from a shift, the town and its queue are created anew.
        var queue = MapContentQueue.InstanceExists ? MapContentQueue.Instance : null;
        if (queue != null)
            queue.Pause(source);
        DeepLinkHelper.NavigateToMapAndRemovePopups(hasArrived =>
        {
            if (queue == null && MapContentQueue.InstanceExists)
            {
                queue = MapContentQueue.Instance!;
                queue.Pause(source);
            }
            act(hasArrived, result =>
            {
                InvokeUtils.ProtectedInvoke(onComplete, result);
                if (Live.Exists(queue))
                    queue!.Unpause(source);
                queue = null;
            });
        });
    }
}
