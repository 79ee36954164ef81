using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Memory counter for developers; it deactivates itself.</summary>
public sealed class ResidentDirtyMemoryCounter : Component
{
    protected override void Created() => SceneObject.IsActive = false;
}
