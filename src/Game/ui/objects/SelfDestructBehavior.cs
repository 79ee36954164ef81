using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets animations and buttons destroy its object.</summary>
public sealed class SelfDestructBehavior : Component
{
    public void SelfDestruct() => SceneObject.Destroy();
}
