/*
 * Tests real drawing into an offscreen window of 400 by 300 pixels by reading back single pixels,
 * and also PNG files and pasting. The host draws into m_Window, which must exist before the host
 * and outlive it. Most tests place cameras and squares with AddCamera and Show, call Step to draw
 * and then take the picture, whose pixels count from the lower left. They are skipped where such a
 * window cannot be made.
 */
using System.Numerics;

namespace Marrowick.Engine.Tests;

[Collection(nameof(SDL))]
public sealed class SdlWindowTests : EngineTest, IDisposable
{
    private static readonly PackedColour s_Paper = Colour.Parse("#FFF6E3");

    private readonly SdlWindow m_Window = new(new WindowOptions { Size = (400, 300), IsOffscreen = true });

    /// <summary>
    /// Field initialisers run before the base constructor, so the window is there whenever the base
    /// class asks for it.
    /// </summary>
    protected override HostOptions Options() => new() { Window = m_Window };

    /// <summary>
    /// xUnit disposes through the interface, so this runs in place of the base version, which it
    /// calls first: the host has to end before the window it draws into.
    /// </summary>
    void IDisposable.Dispose()
    {
        Dispose();
        m_Window.Dispose();
    }

    [OffscreenFact]
    public void The_picture_shows_the_world_the_right_way_up()
    {
        AddCamera(s_Paper);
        // 100 pixels are a unit.
        Show("#22A79F", -1.5f, -1);
        Show("#FF000080", 1.5f, 1);

        Step();
        var picture = Host.Drawing.TakePicture();

        Assert.Equal((400, 300), (picture.Width, picture.Height));
        Assert.Equal(s_Paper, picture[200, 150]);
        Assert.Equal(Colour.Parse("#22A79F"), (Colour)picture[50, 50]);
        Assert.Equal(255, picture[350, 250].R);
        // An alpha of 80 in hex is 128 of 255, so about half of the paper's green of 246 shows
        // through the red: 246 * 0.498 is about 122.5.
        Assert.InRange(picture[350, 250].G, 120, 125);
    }

    [OffscreenFact]
    public void Slanted_edges_are_smooth()
    {
        AddCamera(Colour.Black);
        Show("#FFFFFF", 0, 0).Transform.Angles = new Vector3(0, 0, 10);

        Step();

        // A white square on black gives only 0 or 255 unless its edges are smoothed.
        Assert.Contains(Host.Drawing.TakePicture().Pixels, pixel => pixel.R is > 50 and < 200);
    }

    [OffscreenFact]
    public void A_camera_keeps_to_its_part_of_the_picture_and_to_its_background()
    {
        AddCamera(s_Paper);
        var corner = AddCamera(Colour.Parse("#22A79F"));
        corner.Depth = 1;
        corner.Viewport = new Rect(0.5f, 0.5f, 0.5f, 0.5f);
        var glass = AddCamera(null);
        glass.Depth = 2;
        Show("#FF7261", 0, 0);

        Step();
        var picture = Host.Drawing.TakePicture();

        // The middle pixel also belongs to the corner camera's part and gets that camera's
        // background. It shows the square only because the glass camera draws later over the whole
        // picture and, having no background, clears nothing.
        Assert.Equal(
            "#FFF6E3 #22A79F #FF7261",
            $"{(Colour)picture[10, 290]} {(Colour)picture[390, 290]} {(Colour)picture[200, 150]}");
    }

    [OffscreenFact]
    public void A_large_mesh_looks_the_same_at_rest_and_follows_every_change()
    {
        var camera = AddCamera(s_Paper);
        var square = Mesh.Rectangle(2, 2, Colour.White);
        var shown = SceneObject.Create("Ground").AddComponent<MeshRenderer>();
        // Repeating the same square 300 times makes the mesh large without changing its looks.
        shown.Mesh = new Mesh(
            square.Vertices.ToArray(), [.. Enumerable.Repeat(square.Corners.ToArray(), 300).SelectMany(static c => c)]);
        shown.Material = new Material("ground");
        // Slanted edges need antialiasing in the picture, too.
        shown.Transform.Angles = new Vector3(0, 0, 10);

        Assert.Equal("#FFFFFF #FFF6E3", LookAtRest());
        // At 100 pixels a unit, moving the camera 2 to the right puts the square's middle at pixel
        // 0, clear of both samples. Moving it 4 back puts the middle at 400, over the second
        // sample.
        camera.Transform.Position += new Vector3(2, 0, 0);
        Assert.Equal("#FFF6E3 #FFF6E3", LookAtRest());
        camera.Transform.Position -= new Vector3(4, 0, 0);
        shown.Material.Colour = Colour.Parse("#22A79F");
        Assert.Equal("#FFF6E3 #22A79F", LookAtRest());

        string LookAtRest()
        {
            // The first picture follows a change at once, the second ten steps without one. They
            // may differ by 1 in green at most, so coming to rest must not be visible.
            Step();
            var moving = Host.Drawing.TakePicture();
            for (var i = 0; i < 10; i++)
                Step();
            var resting = Host.Drawing.TakePicture();
            var largestChange = moving.Pixels.Zip(resting.Pixels, static (a, b) => Math.Abs(a.G - b.G)).Max();
            Assert.InRange(largestChange, 0, 1);
            return $"{(Colour)resting[200, 150]} {(Colour)resting[390, 150]}";
        }
    }

    [OffscreenFact]
    public void A_picture_is_kept_as_a_png_file()
    {
        AddCamera(s_Paper);
        Step();
        var path = Path.Combine(Host.Folders.Cache, "picture.png");

        Host.Drawing.TakePicture().SavePng(path);

        // PNG signature, then the size in the first chunk.
        var start = File.ReadAllBytes(path).AsSpan(0, 24);
        // The 24 bytes are 8 of signature, 4 of chunk length, 4 of chunk name and 4 each for width
        // and height, so a wrong size fails too.
        Assert.Equal("89504E470D0A1A0A0000000D49484452000001900000012C", Convert.ToHexString(start));
    }

    [OffscreenFact]
    public void What_is_pasted_comes_from_the_window_and_is_marked_in_the_picture()
    {
        var canvas = SceneObject.Create("Canvas", transform: new CanvasTransform()).AddComponent<Canvas>();
        canvas.ReferenceSize = new Vector2(400, 300);
        var field = SceneObject.Create("Field", canvas.SceneObject).AddComponent<InputField>();
        field.Label = SceneObject.Create("Label", field.SceneObject).AddComponent<Label>();
        (field.Label.Block.Font, field.Label.Block.Size) = (SampleFont.Make(), 40);
        field.SelectionColour = Colour.Parse("#22A79F");
        m_Window.ClipboardText = "né";
        field.StartEdit();

        // Control goes down and is not let go, so V pastes and A then selects everything, which
        // puts the selection colour behind the text.
        Host.Send(new PlatformEvent(PlatformEventKind.KeyDown, Key: Key.Control));
        Host.Send(new PlatformEvent(PlatformEventKind.KeyDown, Key: Key.V));
        Host.Send(new PlatformEvent(PlatformEventKind.KeyDown, Key: Key.A));
        Step(2);

        Assert.Equal(("né", true), (field.Text, m_Window.TakesText));
        Assert.Equal(field.SelectionColour, (Colour)Host.Drawing.TakePicture()[195, 150]);
    }

    private static Camera AddCamera(Colour? background)
    {
        var camera = SceneObject.Create("Camera").AddComponent<Camera>();
        camera.HalfHeight = 1.5f;
        camera.Background = background;
        return camera;
    }

    private static MeshRenderer Show(string colour, float x, float y)
    {
        var shown = SceneObject.Create(colour).AddComponent<MeshRenderer>();
        shown.Mesh = Mesh.Rectangle(1, 1, Colour.Parse(colour));
        shown.Transform.Position = new Vector3(x, y, 0);
        return shown;
    }
}
