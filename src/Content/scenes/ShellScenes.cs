using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>What lies between the places of the game.</summary>
internal sealed class ShellScenes(BundleDraft bundle, Artwork kit)
{
    private const string Gallery = "GalleryLoading";

    public void Add()
    {
        // Nothing is left of one place when the next one comes.
        bundle.AddScene(ScenePaths.kCleanup.name!);
        var restart = SceneObject.Draft("Restart");
        restart.AddComponent<ForcedRestart>();
        bundle.AddScene(ScenePaths.kForcedRestart.name!, restart);
        // All places can do with the bundles that are open already, unless they say otherwise.
        bundle.Add(AssetSetTransition.kDefaultName, new AssetSetTransition());
        bundle.AddScene(Gallery, MakeGallery());
    }

    /// <summary>A button leads through the loading screen, and back here.</summary>
    private SceneObject MakeGallery()
    {
        var screen = Pane.Screen(Gallery, kit);
        screen.Fill("backdrop");
        var changer = screen.Object.AddComponent<SceneChanger>();
        var button = screen.Middle("Page", 400, 100).GreenButton("Go", new Rect(0, 0, 400, 100));
        button.Clicked.Calls(changer, c => c.ChangeScene, Gallery);
        return screen.Object;
    }
}
