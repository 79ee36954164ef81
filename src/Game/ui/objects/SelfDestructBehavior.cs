using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets clips and buttons destroy its object.</summary>
public sealed class SelfDestructBehavior : Component
{
    public void SelfDestruct() => SceneObject.Destroy();
}
