using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tells what a package holds.</summary>
[Unbuilt("upgrades")]
public sealed class BundleInfoModal : Component
{
    public void Populate(
        StorePackage package, string tileName, string iconTag, int venueId,
        Action<IReadOnlyList<ItemQuantity>>? callbackSuccess) { }
}
