using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>The template that the entity is to be shown by.</summary>
public sealed class AssetComponent : IComponent
{
    public string bundleName = "";
    public string assetName = "";

    public override string ToString() => $"Asset({assetName})";
}
