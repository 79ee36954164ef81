using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Keeps its object alive when the scene is unloaded.</summary>
public sealed class DontDestroy : Component
{
    protected override void Created() => Runtime.Scenes.MakeSurvivor(SceneObject);
}
