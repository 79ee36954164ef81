using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Offers a package in the window of a venue's store.</summary>
[Unbuilt("venues")]
public sealed class VenueStoreDynamicBundleSlot : Component
{
    public void Populate(StorePackage package, int venueId) { }
}
