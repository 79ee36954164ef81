using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>This station's supplies come from a template of their own.</summary>
[PlainView]
public sealed class SupplyPrefabCustomizerComponent : IComponent
{
    public string assetName = "";
    public string bundleName = "";
    public int poolCapacity;
}
