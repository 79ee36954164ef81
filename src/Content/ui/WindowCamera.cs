using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Camera for screens without a world of their own. Tutorials need it to point at their buttons.</summary>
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
