using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// A button leads through the loading screen, and back here. Around it is what waits for bundles, and what developers see
/// of them.
/// </summary>
internal sealed class GalleryLoadingScene(BundleDraft bundle, Artwork kit)
{
    private const string Name = "GalleryLoading";

    public void Add()
    {
        var screen = Pane.Screen(Name, kit);
        screen.Fill("backdrop");
        var changer = screen.Object.AddComponent<SceneChanger>();
        var button = screen.Middle("Page", 400, 100).GreenButton("Go", new Rect(0, 0, 400, 100));
        button.Clicked.Calls(changer, c => c.ChangeScene, $"{bundle.Name}:{Name}");
        AddWaiters(screen);
        AddInspector(screen.Part("Bundles", new Rect(60, 740, 900, 210)));
        bundle.AddScene(Name, screen.Object);
    }

    private void AddWaiters(Pane screen)
    {
        var card = Pane.Template("GalleryLoadedCard", kit, 260, 90);
        card.Fill("tile");
        card.Label("Out of a bundle", TextStyle.Body);
        bundle.Add(card.Object.Name, card.Object);
        screen.Point("Card", 1400, 820).Object.AddComponent<OnStartAsyncAssetLoader>().m_AssetChildToInstantiate =
            new AssetPath(bundle.Name, card.Object.Name);

        var sign = screen.Part("Sign", new Rect(1240, 640, 320, 60));
        sign.Label("All bundles are here", TextStyle.Body);
        sign.Object.AddComponent<AssetSetLoadedActivator>().m_AssetSet = bundle.Add(
            "GalleryLoadingAssetRequirements", new AssetRequirementSet { assetSpecs = [bundle.Name] });
    }

    private static void AddInspector(Pane lines)
    {
        var inspector = lines.Object.AddComponent<AssetSetLoaderInspector>();
        var next = 0;
        (inspector.m_LoaderNameText, inspector.m_NumPendingBundlesText, inspector.m_NumFailedBundlesText) =
            (Line(), Line(), Line());
        (inspector.m_PendingBundlesText, inspector.m_LastResponseBundleText) = (Line(), Line());
        (inspector.m_LastResponseResultText, inspector.m_LastResponseBreadcrumbText) = (Line(), Line());

        Label Line() => lines.Label("", TextStyle.Small, new Rect(0, 30 * next++, lines.Size.X, 28));
    }
}
