namespace Marrowick.Game;

/// <summary>Everything that is loaded from bundles comes through here.</summary>
public sealed class DLCController : ASingleton<DLCController>
{
    public AssetLoader AssetLoader { get; } = new();
}
