/*
 * Connects a page of two inputs and five buttons to a TestAssetLoader. The loader sits on a
 * separate object in the world, not on the tool screen as in other scenes, so it does not depend
 * on the screen's object.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Opens and closes bundles by name.</summary>
internal sealed class TestAssetsScene() : ToolScene("TestAssets", "Assets")
{
    public override void Add(ToolPage page, ContentBuild build)
    {
        // Persists across scenes, like the bundles that it loads.
        var loader = SceneObject.Draft("AssetLoader").AddComponent<TestAssetLoader>();
        World.Add(loader.SceneObject);
        // The loader gets the labels inside the inputs, not the inputs, so it reads the names from
        // the labels.
        loader.bundleNameText = page.Input("Bundle", 500).Label!;
        loader.assetNameText = page.Input("Asset", 500).Label!;
        page.NewLine();
        page.Button("Load manifest").Clicked.Calls(loader, static l => l.LoadManifest);
        page.Button("Load bundle").Clicked.Calls(loader, static l => l.LoadBundle);
        page.Button("Unload bundle").Clicked.Calls(loader, static l => l.UnloadBundle);
        page.Button("Load asset").Clicked.Calls(loader, static l => l.LoadAsset);
        page.Button("Load persistent").Clicked.Calls(loader, static l => l.LoadAssetPersistent);
    }
}
