/*
 * Works the gallery's buttons, window and tiles as a player would and reads the result from the
 * scene. Play finds a button by the name of its object, turns its position into one line of input
 * and steps the host once more. The text of Counter tells which taps were heard.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content.Tests;

public sealed class KitTests : ContentTest
{
    [Fact]
    public void A_button_counts_once_for_a_tap_and_its_face_goes_down_and_comes_back()
    {
        Open("GalleryLists");
        var face = FindButton("Count a tap").GetComponent<ButtonLook>()!.m_Face;

        // The press is followed by a whole tap, yet the counter ends at 1: holding the button down
        // does not count by itself.
        Play("press", "Count a tap");
        Step(3);
        Assert.True(face.AnchoredPosition.Y < -5);

        Play("tap", "Count a tap");
        Step(10);
        Assert.Equal(0, face.AnchoredPosition.Y);
        Assert.Equal("1", Counter.Text);
    }

    [Fact]
    public void Behind_a_window_nothing_hears_a_tap_until_it_has_gone()
    {
        Open("GalleryLists");
        // The window is still closed, so the search has to include inactive objects.
        var window = Host.Scenes.Active!.Find<WindowMotion>(withInactive: true)!.SceneObject;

        Play("tap", "Open a window");
        Step(15);
        Play("tap", "Serve");
        Assert.Equal((true, "0"), (window.IsActive, Counter.Text));

        Play("tap", "Continue");
        // This tap comes while the window is closing and must be lost as well; the same tap counts
        // once the window is inactive.
        Play("tap", "Serve");
        Step(10);
        Assert.Equal((false, "0"), (window.IsActive, Counter.Text));

        Play("tap", "Serve");
        Assert.Equal("1", Counter.Text);
    }

    [Fact]
    public void Tiles_show_what_has_become_of_them()
    {
        Open("Gallery");
        var tile = Host.Scenes.Active!.FindAll<Tile>().First(tile => tile.Look == TileLook.Locked);
        Assert.False(tile.m_Thing.IsActive);
        tile.Look = TileLook.Selected;
        // No step lies between setting Look and this check, so the setter has to update paper,
        // thing, lock and tick at once.
        Assert.Equal(("tile-selected", true, false, true),
            (tile.m_Paper.Sprite!.Name, tile.m_Thing.IsActive, tile.m_Lock.IsActive, tile.m_Tick!.IsActive));
    }

    private Label Counter => Host.Scenes.Active!.Find<GalleryPage>()!.m_Counter!;

    private SceneObject FindButton(string text) =>
        Host.Scenes.Active!.FindAll<Button>().First(button => button.SceneObject.Name == text).SceneObject;

    /// <summary>On an overlay, world positions are pixels of the screen.</summary>
    private void Play(string step, string button)
    {
        var place = FindButton(button).Transform.Position;
        new InputScript([$"{step} {place.X} {place.Y}"]).Play(Host);
        Step();
    }
}
