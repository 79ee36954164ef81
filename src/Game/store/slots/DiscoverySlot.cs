/*
 * Loads the shared discovery card through LoadOffer, and hands over a null card path when there is
 * no package.
 */
namespace Marrowick.Game;

public sealed class DiscoverySlot : AContainerSlot
{
    private static readonly AssetPath s_Card = new("bundle_store_global", "DiscoveryOffer");

    public override string OfferType => "discovery";

    public override bool AddOffer(StorePackage? package, string tileName, Action<bool>? onComplete) =>
        LoadOffer(package is null ? null : s_Card, package, tileName, onComplete);
}
