using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Leads the player to the chest. Nothing else comes up in town meanwhile.</remarks>
public sealed partial class VovadazTreasureManager
{
    /// <summary>Half of the height that the camera sees then.</summary>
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

    /// <param name="onComplete">Whether the digger has dug, and the player has what was in the chest.</param>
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

    /// <param name="act">Hears whether the player is in town, and tells how it has ended.</param>
    private static void GoToMap(
        MapQueuePauseSource source, Action<bool, Action<bool>> act, Action<bool>? onComplete)
    {
        // From a shift the player comes into another town than he has left.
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
