/*
 * Builds the scene of the credits: a window with a clipped view, a text asset with the lines, and
 * one line of text as a pattern to clone. Add hands these to the CreditsMenu component, which has
 * the fields for filling and scrolling the view. The lines are fixed in the static arrays, partly
 * as text keys and partly as plain text.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class CreditsScene(BundleDraft bundle, Artwork kit, Artwork art)
{
    /// <summary>
    /// Also sets the view, 700 wide, and the line pattern, 660 wide, so both follow a change of the
    /// window.
    /// </summary>
    private const float Width = 760;

    /// <summary>Names and licences of the libraries used.</summary>
    private static readonly string[] s_Libraries =
    [
        ".NET 10 · MIT",
        "SDL 3 · zlib",
        "SDL3-CS · MIT",
        "Silk.NET · MIT",
        "Aether.Physics2D · MS-PL",
        "protobuf-net · Apache 2.0",
        "FlatBuffers · Apache 2.0",
        "NVorbis · MIT",
        "Tmds.DBus · MIT",
        "OggVorbisEncoder · MIT",
        "SQLite · public domain",
        "Microsoft.Data.Sqlite · MIT",
        "SkiaSharp · MIT",
        "Svg.Skia · MIT",
        "HarfBuzzSharp · MIT",
        "StbImageWriteSharp · public domain",
    ];

    /// <summary>
    /// Must stay below s_Libraries: static fields are initialised in the order of the text, and
    /// spreading an array that is still null would throw. Each entry becomes one line, and an empty
    /// one a gap.
    /// </summary>
    private static readonly string[] s_Lines =
    [
        "",
        "Credits:Cast",
        "Credits:Nell",
        "Credits:Otis",
        "character:1:name",
        "character:2:name",
        "character:3:name",
        "Credits:Admiral",
        "",
        "Credits:Libraries",
        .. s_Libraries,
        "",
        "Credits:Fonts",
        "Fredoka · SIL Open Font License 1.1",
        "",
        "Credits:Thanks",
        "",
        "Credits:CodeWord",
        "<size=150%><b>HARBOUR</b></size>",
        "",
    ];

    public void Add()
    {
        var screen = Pane.Screen(ScenePaths.kCreditsMenu.name!, kit);
        var menu = screen.Object.AddComponent<CreditsMenu>();
        var panel = screen.OpenWindow(Width, 800);
        menu.m_Window = panel.Behaviour;
        Pane.Localize(panel.Title("Credits", width: 320), "SettingsMenu:Credits");
        panel.CloseButton().onTapped.Calls(menu, m => m.OnCloseButton);

        var view = panel.Part("View", new Rect(30, 92, Width - 60, 660));
        // The lines fade out over 70 pixels at two opposite edges instead of being cut off hard.
        view.Object.AddComponent<ClipRectangle>().Fade = new Edges(0, 70 * Pane.Unit, 0, 70 * Pane.Unit);
        menu.scrollObjectRoot = view.Middle("Lines", 2, 2).Transform;
        menu.textLineToClone = panel.Write("Line", TextStyle.Body, new Rect(0, 0, Width - 100, 38));
        // The height follows the text, so a long entry can take more than the 38 given above.
        menu.textLineToClone.SceneObject.AddComponent<ContentFitter>().FitsHeight = true;
        var place = menu.textLineToClone.Transform;
        place.AnchorMin = place.AnchorMax = new Vector2(0.5f);
        menu.headerSprite = art.SpriteOf("header");
        // Joined with line breaks, so no entry may contain one itself.
        menu.creditsTextAsset = bundle.Add("credits", new TextAsset(string.Join('\n', s_Lines)));
        bundle.AddScene(ScenePaths.kCreditsMenu.name!, screen.Object);
    }
}
