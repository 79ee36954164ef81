using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Template from which the entity's scene object is created.</summary>
public sealed class AssetComponent : IComponent
{
    public string bundleName = "";
    public string assetName = "";

    public override string ToString() => $"Asset({assetName})";
}
