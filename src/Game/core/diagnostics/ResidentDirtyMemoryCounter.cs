using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A counter that players never see: it puts itself away.</summary>
public sealed class ResidentDirtyMemoryCounter : Component
{
    protected override void Created() => SceneObject.IsActive = false;
}
