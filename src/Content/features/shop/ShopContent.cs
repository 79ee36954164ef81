using System.Xml.Linq;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Shop with its market stalls, also opened for a player who lacks something.</summary>
internal sealed class ShopContent() : FeatureContent("shop")
{
    private SceneObject m_BundleInfo = null!;
    private SceneObject m_ChestInfo = null!;

    /// <summary>Template of the confirmation for expensive purchases.</summary>
    public SceneObject PurchaseConfirm { get; private set; } = null!;

    public override IEnumerable<Drawing> Draw(DrawingSource source) =>
        source.Read(XElement.Parse(ShopDrawings.Write()));

    public override void Add(ContentBuild build)
    {
        var art = build.Art(Name);
        build.Bundle("bundle_store_global").Add(AssetInBundle.kGlobalStoreAtlas, art.Atlas);
        PurchaseConfirm = build.BuiltIn.Add("Prefabs/PurchaseConfirm", PurchaseConfirmTemplate.Make(build.Kit));
        m_BundleInfo = build.BuiltIn.Add("Prefabs/BundleInfo", BundleInfoTemplate.Make(build.BuiltIn, build.Kit));
        m_ChestInfo = build.Get<ChestsContent>().Info;
        new StallTemplates(build, art).Add();
        new ShopScenes(this, build, art).Add();
    }

    /// <summary>
    /// Adds what every store screen needs: details of offers, and a confirmation for expensive purchases.
    /// </summary>
    public StoreCommonElements AddCommonElements(Pane screen, AStoreView store)
    {
        var anchor = screen.Layer("Chest info").Object;
        anchor.IsActive = false;
        (store.m_GachaInfoAnchor, store.m_GachaInfoModalPrefab) = (anchor, m_ChestInfo);
        var modals = screen.Layer("Modals");
        modals.Object.AddComponent<Canvas>();
        var elements = modals.Object.AddComponent<StoreCommonElements>();
        (elements.m_StoreView, elements.m_PurchaseConfirmPrefab, elements.m_BundleInfoPrefab) =
            (store, PurchaseConfirm, m_BundleInfo);
        return store.m_StoreCommonElements = elements;
    }
}
