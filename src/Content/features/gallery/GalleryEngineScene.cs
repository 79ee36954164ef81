/*
 * Builds the GalleryEngine scene: eight cards in two rows that show physics, tiles, lines and
 * materials. The cards belong to a canvas, while the bodies, tiles, lines and studios are separate
 * root objects, placed over their cards by page coordinates. AddCard returns a card with its
 * middle, and the matching method puts its example around that point. Put and AddFilm collect the
 * root objects in m_Roots, which Add hands to the bundle at the end, so examples must be added
 * before that call.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>One example of each engine feature that few screens use.</summary>
internal sealed class GalleryEngineScene(BundleDraft bundle, Artwork kit, Artwork art, SkeletonData heroine)
{
    private const float CardWidth = 376;
    private const float CardHeight = 430;

    /// <summary>
    /// Everything that the scene has at its top level. An object made without Put must be added
    /// here by hand, as AddFilm does with its studio, or it is missing from the scene.
    /// </summary>
    private readonly List<SceneObject> m_Roots = [];
    private Pane m_Page = null!;

    public void Add()
    {
        var camera = GalleryThings.MakeCamera(Palette.Cream);
        var screen = Pane.Screen("GalleryEngine", kit);
        // The canvas is drawn by the scene's camera, so cards and world objects share one view and
        // the sorting orders of 2 to 4 used below can lift the objects above their cards.
        var canvas = screen.Object.GetComponent<Canvas>()!;
        (canvas.Mode, canvas.Camera) = (CanvasMode.Camera, camera.GetComponent<Camera>());
        screen.Fill("backdrop");
        m_Page = screen.Middle("Page", 1600, 1000);
        m_Roots.AddRange(camera, screen.Object);

        AddBall(AddCard(0, "A ball"));
        AddWeight(AddCard(1, "A rope"));
        AddFlap(AddCard(2, "A hinge"));
        AddTiles(AddCard(3, "Tiles"));
        AddWaves(AddCard(4, "Line, noise"));
        AddFilm(AddCard(5, "Blur"), new Material("Blur", Shader.Parse("Vertical Blur")), static blur =>
        {
            blur.Set("_BlurStrength", 1);
            blur.Set("_UVAndBlurOffset", new Vector4(0, 0, 0, 0.006f));
        });
        AddFilm(AddCard(6, "Vignette"), new Material("Vignette", Shader.Parse("Vignette")), static vignette =>
        {
            vignette.Set("_InnerColor", Palette.Butter.WithAlpha(0.1f));
            vignette.Set("_OuterColor", Palette.Plum);
        });
        // The setter does nothing because this material is used as created. The speed of the bands
        // is set on the screen's VerticalScreenShader below.
        AddFilm(AddCard(7, "Bands"), new Material("Bands", Shader.Parse("Vertical Scroll Mask")), static _ => { });
        screen.Object.AddComponent<VerticalScreenShader>().GlobalMaskVerticalSpeed = 0.4f;
        bundle.AddScene("GalleryEngine", [.. m_Roots]);
    }

    /// <summary>
    /// Four cards fit in a row: 24 + 4 * 376 + 3 * 16 = 1576 of the page's 1600. The division of
    /// whole numbers picks the row, so place 5 is column 1 of row 1, with its middle at x = 24 +
    /// 392 + 188 = 604 and y = 50 + 476 + 215 = 741.
    /// </summary>
    private static Vector2 MiddleOf(int place) => new(24 + place % 4 * (CardWidth + 16) + CardWidth / 2, 50 + place / 4 * 476 + CardHeight / 2);

    private (Pane Card, Vector2 Middle) AddCard(int place, string title)
    {
        var middle = MiddleOf(place);
        var card = m_Page.Card(new Rect(middle.X - CardWidth / 2, middle.Y - CardHeight / 2, CardWidth, CardHeight));
        card.Title(title);
        return (card, middle);
    }

    /// <summary>
    /// Takes page coordinates, in which y grows downwards. Impulses and anchors are in world units,
    /// where y grows upwards.
    /// </summary>
    private SceneObject Put(string name, Vector2 place)
    {
        var made = GalleryThings.Place(name, place.X, place.Y);
        m_Roots.Add(made);
        return made;
    }

    private void AddBall((Pane Card, Vector2 Middle) at)
    {
        // The collider is given in pixels and divided by PixelsPerUnit, as colliders measure in
        // world units. The floor lies 280 below the ball's starting point.
        Put("Floor", at.Middle + new Vector2(0, 170)).Show(art.SpriteOf("floor"))
            .SceneObject.AddComponent<BoxCollider>().Size = new Vector2(320, 20) / Artwork.PixelsPerUnit;
        var ball = AddBody("Ball", "ball", at.Middle + new Vector2(0, -110));
        var shape = ball.SceneObject.AddComponent<CircleCollider>();
        (shape.Radius, shape.Bounce) = (30 / Artwork.PixelsPerUnit, 0.75f);
        // Only the ball gets a label for its bumps. The text starts at 0 and is left to
        // GalleryBody.
        LetPush(at.Card, ball, new Vector2(0, 6))
            .m_BumpLabel = at.Card.Label("0", TextStyle.Number, new Rect(310, 40, 50, 30));
    }

    private void AddWeight((Pane Card, Vector2 Middle) at)
    {
        var place = at.Middle + new Vector2(0, -130);
        var hook = Put("Hook", place);
        hook.Show(art.SpriteOf("hook"), 4);
        // Starts 120 to the right of the hook and 120 below it, so the rope is slanted and the
        // weight swings as soon as the scene runs.
        var weight = AddBody("Weight", "buoy-bell", at.Middle + new Vector2(120, -10));
        weight.Drag = 0.15f;
        var rope = weight.SceneObject.AddComponent<DistanceJoint>();
        // The hook has no body, so the rope is tied to a fixed point. The hook is a root object,
        // which makes its local position a world position.
        rope.ConnectedAnchor = new Vector2(hook.Transform.LocalPosition.X, hook.Transform.LocalPosition.Y);
        // The line sits on the hook and follows the weight's transform, so the drawn rope keeps up
        // with the joint.
        AddLine(hook, 0.05f, Palette.Bark).m_RopeEnd = weight.Transform;
        LetPush(at.Card, weight, new Vector2(3, 0));
    }

    private void AddFlap((Pane Card, Vector2 Middle) at)
    {
        Put("Post", at.Middle + new Vector2(-80, -40)).Show(art.SpriteOf("hook"), 4);
        var flap = AddBody("Flap", "plank", at.Middle + new Vector2(0, -40));
        flap.AngularDrag = 1;
        // The flap needs the inertia of a collider to turn.
        flap.SceneObject.AddComponent<BoxCollider>().Size = new Vector2(160, 20) / Artwork.PixelsPerUnit;
        var hinge = flap.SceneObject.AddComponent<HingeJoint>();
        // The plank is 160 wide, so -80 is its left end. That end starts exactly at the post,
        // which is 80 to the left of the card's middle, and the two anchors agree from the first
        // frame.
        hinge.Anchor = new Vector2(-80 / Artwork.PixelsPerUnit, 0);
        var post = GalleryThings.At(at.Middle.X - 80, at.Middle.Y - 40);
        hinge.ConnectedAnchor = new Vector2(post.X, post.Y);
        (hinge.HasLimits, hinge.LowerLimit, hinge.UpperLimit) = (true, -50, 50);
        LetPush(at.Card, flap, new Vector2(0, 5));
    }

    private void AddTiles((Pane Card, Vector2 Middle) at)
    {
        const int columns = 5, rows = 5;
        const float size = 60;
        var tiles = new[] { "tile-water", "tile-sand", "tile-grass" }
            .Select(name => bundle.Add($"gallery_{name}", new TileAsset { Sprite = art.SpriteOf(name) })).ToArray();
        // Five cells of 60 make 300, so the map's origin lies 150 to the left of the middle and
        // 150 below it. The further 16 move the tiles down, away from the title.
        var map = Put("Tiles", at.Middle + new Vector2(-columns, rows) * size / 2 + new Vector2(0, 16)).AddComponent<TileMap>();
        (map.CellSize, map.SortingOrder) = (new Vector2(size / Artwork.PixelsPerUnit), 2);
        // One counter walks through the grid row by row: cell 7 becomes x = 2, y = 1.
        for (var cell = 0; cell < columns * rows; cell++)
        {
            var (x, y) = (cell % columns, cell / columns);
            // The steps of 0.37 and 0.41 are smaller than one noise cell, so neighbours get
            // similar heights and form patches. Below 0.42 is water, from 0.42 to just under 0.55
            // is sand, and the rest is grass.
            var height = GradientNoise.At(x * 0.37f + 0.2f, y * 0.41f + 0.6f);
            map.SetTile(new TileCell(x, y), tiles[height < 0.42f ? 0 : height < 0.55f ? 1 : 2]);
        }
    }

    private void AddWaves((Pane Card, Vector2 Middle) at)
    {
        for (var i = 0; i < 3; i++)
        {
            // The lines lie at -80, 10 and 100 from the middle and get thinner: 0.1, 0.08 and
            // 0.06. They have no rope end, unlike the line on the hook.
            var waves = Put("Waves", at.Middle + new Vector2(0, -80 + i * 90));
            AddLine(waves, 0.1f - i * 0.02f, new[] { Palette.Sea, Palette.Teal, Palette.Deep }[i]);
        }
    }

    /// <summary>Nell is rendered elsewhere and shown here through another material.</summary>
    private void AddFilm((Pane Card, Vector2 Middle) at, Material material, Action<Material> set)
    {
        set(material);
        var picture = at.Card.Part("Picture", new Rect(58, 70, 260, 320));
        // The material joins the bundle after the setter has run, so it is stored with its values.
        var image = picture.Object.AddComponent<RawImage>();
        (image.Material, image.TakesRays) = (bundle.Add($"gallery_{material.Name}", material), false);

        // The studio carries the renderer, and only the stage below it is rendered into the card's
        // image. It is rendered continuously because Nell keeps moving.
        var studio = SceneObject.Draft("Studio");
        var figure = SceneObject.Draft("Nell", SceneObject.Draft("Stage", studio)).AddComponent<SkeletonAnimation>();
        figure.Transform.LocalPosition = new Vector3(0, -1.09f, 0);
        (figure.Data, figure.m_AnimationName, figure.loop) = (heroine, "Idle1", true);
        var film = studio.AddComponent<OffscreenRenderToTexture>();
        (film.renderRoot, film.targetImage, film.renderOnce) = (figure.SceneObject.Parent, image, false);
        m_Roots.Add(studio);
    }

    /// <summary>
    /// Adds no collider. A caller whose body has to hit something, or needs inertia, adds one
    /// itself; the weight does without.
    /// </summary>
    private RigidBody AddBody(string name, string drawing, Vector2 place)
    {
        var body = Put(name, place);
        body.Show(art.SpriteOf(drawing), 3);
        return body.AddComponent<RigidBody>();
    }

    private static GalleryLine AddLine(SceneObject place, float width, Colour colour)
    {
        var line = place.AddComponent<LineRenderer>();
        (line.Width, line.Colour, line.SortingOrder) = (width, colour, 2);
        var rules = place.AddComponent<GalleryLine>();
        rules.m_Line = line;
        return rules;
    }

    /// <summary>
    /// The button covers the card below its title and not the body, so a push works wherever the
    /// body has moved to. The impulse is in world directions.
    /// </summary>
    private static GalleryBody LetPush(Pane card, RigidBody body, Vector2 impulse)
    {
        var rules = body.SceneObject.AddComponent<GalleryBody>();
        (rules.m_Body, rules.m_Impulse) = (body, impulse);
        card.Part("Push", new Rect(20, 60, CardWidth - 40, CardHeight - 80)).AsButton().Clicked.Calls(rules, r => r.Push);
        return rules;
    }
}
