using System.Xml.Linq;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>The market stalls at the harbour, and the same for a player who lacks something.</summary>
internal sealed class ShopContent() : FeatureContent("shop")
{
    /// <summary>A template that asks before something dear is bought.</summary>
    public SceneObject PurchaseConfirm { get; private set; } = null!;

    public override IEnumerable<Drawing> Draw(DrawingSource source) =>
        source.Read(XElement.Parse(ShopDrawings.Write()));

    public override void Add(ContentBuild build)
    {
        var art = build.Art(Name);
        build.Bundle("bundle_store_global").Add(AssetInBundle.kGlobalStoreAtlas, art.Atlas);
        PurchaseConfirm = build.BuiltIn.Add("Prefabs/PurchaseConfirm", PurchaseConfirmTemplate.Make(build.Kit));
        new StallTemplates(build, art).Add();
        new ShopScenes(this, build, art).Add();
    }

    /// <summary>What every store screen has: its offers ask by it before something dear is bought.</summary>
    public StoreCommonElements AddCommonElements(Pane screen, AStoreView store)
    {
        var modals = screen.Layer("Modals");
        modals.Object.AddComponent<Canvas>();
        var elements = modals.Object.AddComponent<StoreCommonElements>();
        (elements.m_StoreView, elements.m_PurchaseConfirmPrefab) = (store, PurchaseConfirm);
        return store.m_StoreCommonElements = elements;
    }
}
