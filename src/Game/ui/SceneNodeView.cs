using Marrowick.Engine;

namespace Marrowick.Game;

public static class SceneNodeView
{
    /// <summary>The place of an object for log lines: its scene, and the names from the root down.</summary>
    public static string Describe(SceneObject? sceneObject, string prefix = "", string suffix = "")
    {
        if (sceneObject == null)
            return $"{prefix}null{suffix}";
        var scene = sceneObject.Scene is { Name.Length: > 0 } holder ? holder.Name + ": " : "";
        return $"{prefix}{scene}{sceneObject.Path}{suffix}";
    }
}
