/*
 * Map cheats that act on the loaded town: one sets the fog groups to their clear state, the other
 * puts new camera limits on top of the current ones.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed partial class CheatsView
{
    /// <summary>Removes the fog until the player returns to town.</summary>
    public void OnClearFogOfWarButton()
    {
        var map = MapSceneManager.Instance;
        // The keys are copied first, so the loop does not depend on the dictionary staying
        // unchanged while states are set.
        foreach (var name in map.sceneGroups.Keys.ToArray())
        {
            if (name.Contains("_fog", StringComparison.Ordinal))
                map.SetGroupState(name, "clear", GroupTransition.TransitionSpeed.Instant);
        }
    }

    /// <summary>Lets the camera leave the bounds of the town.</summary>
    public void OnClearMapBoundsButton()
    {
        var camera = Runtime.Drawing.MainCamera;
        var input = camera == null ? null : camera.GetComponent<MapInput>();
        if (input == null)
            return;
        var made = SceneObject.Create("CheatFakePanZoomLimit");
        // Moved to the scene of the map input, so that the limits are unloaded together with the
        // town.
        if (input.SceneObject.Scene is { } town)
            Runtime.Scenes.Move(made, town);
        // Only zoom range and allowed input are taken over. The bounds are left out on purpose, as
        // copying them would confine the camera again.
        var (limits, current) = (made.AddComponent<MapPanZoomLimits>(), input.CurrentPanZoomLimits);
        (limits.maxCameraZoom, limits.minCameraZoom) = (current.maxCameraZoom, current.minCameraZoom);
        (limits.allowedInputContexts, limits.allowedInputTypes) =
            (current.allowedInputContexts, current.allowedInputTypes);
        input.PushPanZoomLimit(limits, adjustCamera: false);
    }
}
