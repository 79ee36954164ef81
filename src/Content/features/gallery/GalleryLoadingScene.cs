/*
 * Builds a scene with one button whose target is the scene itself: ChangeScene gets the bundle
 * name, a colon and the same constant the scene is stored under, so renaming the constant keeps
 * both in step.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Button that leads through the loading screen and back.</summary>
internal sealed class GalleryLoadingScene(BundleDraft bundle, Artwork kit)
{
    private const string Name = "GalleryLoading";

    public void Add()
    {
        var screen = Pane.Screen(Name, kit);
        screen.Fill("backdrop");
        screen.Object.AddComponent<GallerySlowPlace>();
        var changer = screen.Object.AddComponent<SceneChanger>();
        var button = screen.Middle("Page", 400, 100).GreenButton("Go", new Rect(0, 0, 400, 100));
        button.Clicked.Calls(changer, c => c.ChangeScene, $"{bundle.Name}:{Name}");
        bundle.AddScene(Name, screen.Object);
    }
}
