/*
 * Forwards the shop screen's life cycle to the shared manager, which holds the open or closed
 * state, so the screen stores none itself.
 */
namespace Marrowick.Game;

/// <summary>Harbour shop.</summary>
public sealed class GlobalStore : AGlobalStore
{
    /// <summary>Stalls and cards that it usually shows.</summary>
    internal static AssetPath[] UsualTemplates { get; } = Array.ConvertAll(
        [
            "DailyDealSlot", "DailyDealOffer", "BundleSlotNEW", "GachaSlot", "BankSlot", "BankOffer",
            "BankOfferNoSparkle", "BankOfferDual",
        ],
        static (string name) => new AssetPath(Templates, name));

    public override bool IsICStore() => false;

    public override bool IsPOStore() => false;

    public override GlobalStoreManager.StoreState GetStoreState() => Manager.GlobalStoreState;

    public override void StartClosingStore() => Manager.GlobalStoreStartClosing();

    /// <summary>
    /// A repeated call does nothing: once the state is Closed, the manager returns before touching
    /// the music.
    /// </summary>
    public override void DoneClosingStore() => Manager.GlobalStoreDoneClosing();

    /// <summary>
    /// Only Opening becomes Open, so a late call can't reopen a closing store.
    /// </summary>
    public override void DoneOpeningStore() => Manager.GlobalStoreDoneOpening();

    /// <summary>
    /// Purchases must be reported before this, because they stop the manager from planning a video
    /// ad.
    /// </summary>
    public override void PoppedStore() => Manager.GlobalStorePopped();

    public override void DidMakePurchase(bool purchased, ItemQuantity[]? itemsBought) =>
        Manager.DidMakePurchase(purchased, itemsBought);
}
