using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets its object outlive the scene.</summary>
public sealed class DontDestroy : Component
{
    protected override void Created() => Runtime.Scenes.MakeSurvivor(SceneObject);
}
