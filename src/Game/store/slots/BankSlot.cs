/*
 * Sells packages of currency or energy, each on a card chosen by its contents and by the kind of
 * store. AddOffer passes the choice to LoadOffer, which refuses the offer if there is no card.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Packages of one currency or of energy.</summary>
public sealed class BankSlot : AContainerSlot
{
    public const string FreeOffer = "BankOfferICFree";

    /// <summary>Shared by neighbouring stalls of this kind.</summary>
    [Authored] internal SceneObject m_Sign;

    public override string OfferType => GlobalStoreManager.Bank;

    /// <param name="package">Null for the free offer and the "more" button.</param>
    public override bool AddOffer(StorePackage? package, string tileName, Action<bool>? onComplete)
    {
        var store = Store;
        if (store == null)
            return Refuse(onComplete);
        // Records for this kind of store that the free offer has been shown.
        if (package is null && tileName == FreeOffer)
            store.SetHasShownOfferwall(store.IsICStore());
        return LoadOffer(ChooseCard(package, tileName, store.IsICStore()), package, tileName, onComplete);
    }

    private static AssetPath? ChooseCard(StorePackage? package, string tileName, bool isICStore)
    {
        if (package is null)
            return new AssetPath(Cards, tileName == FreeOffer ? FreeOffer : "BankOfferMoreIC");
        var contents = package.reward?.contents ?? [];
        // A prefab supplied with the package wins over the standard cards, and the last match
        // counts. Those tagged "IC" are accepted only in that store.
        if (contents.Length > 0 && Array.FindLast(package.assets, asset =>
                asset.assetTypeTagsList.Contains("OfferPrefab")
                && (isICStore || !asset.assetTypeTagsList.Contains("IC"))) is { } own)
            return own.Path;
        // A single currency with refId 1 gives "BankOffer", or "BankOfferIC" in the IC store. No
        // items, or three and more, give null.
        var card = contents switch
        {
            [{ type: AwardableItemType.Currency, refId: 1 or 2 }] => "BankOffer",
            [_] => "BankOfferNoSparkle",
            [_, _] => "BankOfferDual",
            _ => null,
        };
        return card is null ? null : new AssetPath(Cards, card + (isICStore ? "IC" : ""));
    }
}
