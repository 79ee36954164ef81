using Marrowick.Engine;

namespace Marrowick.Game;

public sealed partial class CheatsView
{
    /// <summary>All banks of fog are gone until the player comes back to town.</summary>
    public void OnClearFogOfWarButton()
    {
        var map = MapSceneManager.Instance;
        foreach (var name in map.sceneGroups.Keys.ToArray())
        {
            if (name.Contains("_fog", StringComparison.Ordinal))
                map.SetGroupState(name, "clear", GroupTransition.TransitionSpeed.Instant);
        }
    }

    /// <summary>The camera may go beyond the edge of the town.</summary>
    public void OnClearMapBoundsButton()
    {
        var camera = Runtime.Drawing.MainCamera;
        var input = camera == null ? null : camera.GetComponent<MapInput>();
        if (input == null)
            return;
        var made = SceneObject.Create("CheatFakePanZoomLimit");
        if (input.SceneObject.Scene is { } town)
            Runtime.Scenes.Move(made, town);
        var (limits, current) = (made.AddComponent<MapPanZoomLimits>(), input.CurrentPanZoomLimits);
        (limits.maxCameraZoom, limits.minCameraZoom) = (current.maxCameraZoom, current.minCameraZoom);
        (limits.allowedInputContexts, limits.allowedInputTypes) =
            (current.allowedInputContexts, current.allowedInputTypes);
        input.PushPanZoomLimit(limits, adjustCamera: false);
    }
}
