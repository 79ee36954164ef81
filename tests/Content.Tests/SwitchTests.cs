/*
 * Drives the gallery scenes with scripted wheel turns and taps, and checks what the widgets show
 * afterwards. A test opens its scene, steps some frames so that it settles, sends input through an
 * InputScript and steps again before it looks. Both forms of Tap end in such steps, which the
 * frame counts in the tests have to allow for.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content.Tests;

/// <summary>Uses the kit's lists and selectors as a player does.</summary>
public sealed class SwitchTests : ContentTest
{
    private Scene Scene => Host.Scenes.Active!;

    [Fact]
    public void A_thousand_rows_scroll_to_the_end_with_one_screenful_of_objects()
    {
        Open("GalleryLists");
        Step(2);
        var list = Scene.Find<WrappedScrollRect>()!;
        // Inactive objects count too, so the comparison at the end shows that scrolling reuses
        // rows and neither creates nor hides away new ones.
        var count = Scene.FindAll<Transform>(withInactive: true).Count;
        Assert.Equal(7, Scene.FindAll<GalleryRow>().Count);
        Assert.Equal("Table 1", Texts()[0]);

        var place = list.Transform.Position;
        // The limit of 400 turns makes a list that never arrives fail on its last text instead of
        // looping forever.
        for (var turns = 0; turns < 400 && list.Position.Y > 0; turns++)
        {
            new InputScript([$"wheel {place.X} {place.Y} -20"]).Play(Host);
            Step(3);
        }
        Step(30);
        Assert.Equal("Table 1000", Texts()[^1]);
        Assert.Equal(count, Scene.FindAll<Transform>(withInactive: true).Count);

        // Reused rows are in no useful order, so they are sorted by height, the top one first.
        // Hidden rows are left out.
        List<string> Texts() => [.. Scene.FindAll<GalleryRow>().Where(row => row.IsVisible)
            .OrderByDescending(row => row.Transform.Position.Y).Select(row => row.m_Text.Text)];
    }

    [Fact]
    public void One_tab_is_open_with_its_page_and_a_choice_is_made_from_a_list()
    {
        Open("GallerySwitches");
        Step(2);
        Assert.Equal(["Roots page"], OpenPages());
        Tap("Grid");
        Assert.Equal(["Grid page"], OpenPages());

        var dropdown = Scene.Find<Dropdown>()!;
        Tap("Dropdown");
        // Single also demands that no other label reads Bakery before the choice is made.
        Tap(Scene.FindAll<Label>().Single(label => label.Text == "Bakery").Transform);
        Assert.Equal(("Bakery", false), (dropdown.Caption!.Text, dropdown.IsOpen));

        Tap("Copies");
        // Opened, closed and opened again, since a dialog that works once might not come back.
        Tap("A dialog");
        Tap("Close");
        Tap("A dialog");
        Assert.True(Host.Scenes.FindObject("GalleryDialog")!.IsActive);

        IEnumerable<string> OpenPages() => Scene.FindAll<UISingleTab>()
            .Where(tab => tab.m_SelectedContent!.IsActive).Select(tab => tab.m_SelectedContent!.Name);
    }

    [Fact]
    public void A_screen_leaves_to_one_side_and_comes_back_from_the_other()
    {
        Open("GallerySwitches");
        Step(30);
        var postcard = (CanvasTransform)Scene.Find<ScreenTransitionAnimator>()!.Transform;
        Assert.Equal(Vector2.Zero, postcard.AnchoredPosition);
        Tap("Send");
        // Tap has already stepped five frames, so the postcard is looked at 10, 20 and 40 frames
        // after the script has played.
        Step(5);
        Assert.True(postcard.AnchoredPosition.X < 0);
        Step(10);
        Assert.True(postcard.AnchoredPosition.X > 0);
        Step(20);
        Assert.Equal(Vector2.Zero, postcard.AnchoredPosition);
    }

    private void Tap(string name) => Tap(Host.Scenes.FindObject(name)!.Transform);

    /// <summary>
    /// The position is read at the moment of the tap, so a target that has moved is still hit.
    /// </summary>
    private void Tap(Transform target)
    {
        new InputScript([$"tap {target.Position.X} {target.Position.Y}"]).Play(Host);
        Step(5);
    }
}
