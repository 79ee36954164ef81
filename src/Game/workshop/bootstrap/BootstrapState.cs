using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>State for starting the game at a later point. It survives scene changes.</summary>
public class BootstrapState : Component
{
    protected override void Created() => Runtime.Scenes.MakeSurvivor(SceneObject);
}
