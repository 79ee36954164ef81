using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>For a game that begins in the middle. It outlives the scene in which it was made.</summary>
public class BootstrapState : Component
{
    protected override void Created() => Runtime.Scenes.MakeSurvivor(SceneObject);
}
