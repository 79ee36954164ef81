using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Component of the first scene that starts the service.</summary>
public sealed class SpriteAtlasLateBindingInitializer : Component
{
    protected override void Created() => SpriteAtlasLateBindingService.Instance.StartService();
}
