using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Part of the first scene.</summary>
public sealed class SpriteAtlasLateBindingInitializer : Component
{
    protected override void Created() => SpriteAtlasLateBindingService.Instance.StartService();
}
