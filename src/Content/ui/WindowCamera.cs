using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>For screens that have no world of their own: tutorials point at their buttons as this camera sees them.</summary>
internal static class WindowCamera
{
    public static SceneObject Make()
    {
        var made = SceneObject.Draft("MainCamera");
        made.Tag = "MainCamera";
        made.Transform.LocalPosition = new Vector3(0, 0, -10);
        var camera = made.AddComponent<Camera>();
        (camera.HalfHeight, camera.Background, camera.Layers) = (3.75f, null, default);
        return made;
    }
}
