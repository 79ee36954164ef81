/*
 * Plays the GalleryTown scene through taps, drags and camera moves and checks what traffic,
 * streamed parts, previews and buttons do in response. Each test opens the scene anew and steps
 * some frames before it looks, since loading and movement take time. Tap aims at signs in the
 * world and TapOnCanvas at buttons on the screen, both by way of an InputScript.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content.Tests;

public sealed class GalleryTownTests : ContentTest
{
    /// <summary>Errors are logged, which fails the test.</summary>
    [Fact]
    public void Pieces_of_the_town_move_and_come_and_go_by_themselves()
    {
        Open("GalleryTown");
        var car = Find<CarMovement>();
        // Found before the frames run, because it is expected to remove itself during them.
        var fog = Find<FogOfWarAnimateOut>(withInactive: true);
        var tester = Find<LoopAnimationWithDelay>().GetComponent<FlashAnimController>()!;
        var (rounds, hasDriven) = (0, false);
        tester.OnLabelStartedEvent += (_, _) => rounds++;
        for (var frame = 0; frame < 450; frame++)
        {
            Step();
            // Remembers a single moving frame, as the car may be hidden or at rest when the loop
            // ends.
            hasDriven |= car.IsVisibleAndMoving;
        }

        Assert.True(hasDriven);
        Assert.True(fog == null);
        Assert.InRange(rounds, 1, 4);
        Assert.False(Find<TextMeshDrop>().IsBusy);
        Assert.All(
            Host.Scenes.FindAll<MapStreamingNode>(), node => Assert.Equal(MapStreamingNodeState.Loaded, node.State));
    }

    [Fact]
    public void A_lorry_waits_for_whoever_crosses_the_road()
    {
        Open("GalleryTown");
        // Gives the lorry time to reach the crossing; over the next 60 frames it must not move at
        // all.
        Step(120);
        var car = Find<MapCar>().carMovement;
        var place = car.Transform.Position;
        Step(60);
        Assert.True(car.isPaused);
        Assert.Equal(place, car.Transform.Position);

        // Frees the crossings by hand, so the lorry's next move can only come from that.
        Host.Scenes.FindAll<RegionSwitch>().ForEach(crossing => crossing.SetOccupied(false));
        Step(10);

        Assert.NotEqual(place, car.Transform.Position);
    }

    [Fact]
    public void A_far_part_of_the_town_comes_for_whoever_goes_there_and_another_page_for_whoever_holds_it()
    {
        Open("GalleryTown");
        Step(90);
        var home = Camera.Transform.Position;
        Assert.Equal(["gallery_near"], Parts());

        Tap("Sign Another page");
        Step(30);
        Assert.Equal(["gallery_near", "gallery_page"], Parts());
        // The second tap on this sign puts the page away, so that afterwards only the far part is
        // left in the list.
        Tap("Sign Another page");
        Tap("Sign A far island");
        Step(120);
        Assert.Equal(100, Camera.Transform.Position.X, tolerance: 0.1);
        Assert.Equal(["gallery_far"], Parts());

        // Moves the camera without any tap, which shows that its place alone decides which part is
        // loaded.
        Camera.Transform.Position = home;
        Step(120);
        Assert.Equal(["gallery_near"], Parts());
    }

    [Fact]
    public void A_preview_goes_with_what_it_stands_for()
    {
        Open("GalleryTown");
        Step(30);

        Tap("Sign Who lives here");
        var first = Assert.Single(Host.Scenes.FindAll<MapSceneObjectPreview>()).SceneObject;
        Tap("Sign Who lives here");

        // There is again exactly one preview, but a different object: the first has gone with what
        // it stood for.
        var second = Assert.Single(Host.Scenes.FindAll<MapSceneObjectPreview>()).SceneObject;
        Assert.NotEqual(first, second);
    }

    [Fact]
    public void The_camera_answers_when_a_part_of_the_town_cannot_be_read()
    {
        Open("GalleryTown");
        Step(90);
        // Entry 1 is the part that the far island needs. The name has to be spoiled before the tap
        // sets off the loading.
        Find<MapStreamingManager>().mapChunks[1].prefabName = "damaged";
        // Announced before the tap, since an unexpected error in the log fails the test.
        ExpectErrors("damaged");

        Tap("Sign A far island");
        Step(30);
        var (middle, place) = (new Vector2(Host.Display.Size.Width, Host.Display.Size.Height) / 2, Camera.Transform.Position);
        // Dragging 300 to the left pulls the town along, so the camera must move to the right.
        new InputScript([$"drag {middle.X} {middle.Y} {middle.X - 300} {middle.Y} 0.3"]).Play(Host);

        Assert.True(Camera.Transform.Position.X > place.X + 0.5f);
    }

    [Fact]
    public void A_strip_of_seven_buttons_shows_four_and_turns_its_pages()
    {
        Open("GalleryTown");
        Step(30);
        Assert.Equal(["1", "2", "3", "4"], Shown());

        TapOnCanvas("icon-down");
        Step(40);

        // With seven buttons and four to a page, the second page starts at 4 and not at 5, so that
        // it is full.
        Assert.Equal(["4", "5", "6", "7"], Shown());

        IEnumerable<string> Shown() => Find<HudItemContainer>().Items
            .Where(item => item.View.SceneObject.IsActiveInTree)
            .Select(item => item.View.SceneObject.FindBelow<Label>()!.Text);
    }

    private Camera Camera => Host.Drawing.MainCamera!;

    /// <summary>
    /// Sorted, so the order in which parts are listed does not matter to the tests.
    /// </summary>
    private IEnumerable<string> Parts() => Find<MapStreamingManager>().mapChunks
        .Where(part => part.State == MapChunkState.Loaded).Select(part => part.prefabName).Order();

    private void Tap(string sign)
    {
        // Aims 0.2 above the sign's origin and converts to screen coordinates, so the sign has to
        // be in the camera's view.
        var place = Camera.WorldToScreen(Host.Scenes.FindObject(sign)!.Transform.Position + new Vector3(0, 0.2f, 0));
        new InputScript([$"tap {place.X} {place.Y}"]).Play(Host);
        Step(10);
    }

    private void TapOnCanvas(string button)
    {
        // A canvas position already is a screen position and needs no conversion. Stepping on is
        // left to the caller.
        var place = Host.Scenes.FindObject(button)!.Transform.Position;
        new InputScript([$"tap {place.X} {place.Y}"]).Play(Host);
    }

    private T Find<T>(bool withInactive = false) where T : class => Host.Scenes.Find<T>(withInactive)!;
}
