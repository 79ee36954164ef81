using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Replaces the template for supplies of this station.</summary>
[PlainView]
public sealed class SupplyPrefabCustomizerComponent : IComponent
{
    public string assetName = "";
    public string bundleName = "";
    public int poolCapacity;
}
