using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Everything visible in the town. Positions are pixels of the drawings, y down; the first view is the area from 0, 0
/// to 1600, 1000.
/// </summary>
internal sealed partial class Town
{
    /// <summary>Initial orthographic size of the camera: half of the visible height in world units.</summary>
    public const float FirstZoom = 8;

    /// <summary>
    /// Slightly low, so that the buttons do not cover the signs of the restaurants, and to the left, where the garden of the
    /// pizzeria would be cut off.
    /// </summary>
    public static readonly Vector2 FirstPlace = new(-0.6f, -0.9f);

    /// <summary>Among houses, boards and people, the one in front takes a tap.</summary>
    public const int GroundPriority = 10;

    /// <summary>Whoever passes by a restaurant, an event or a game does not take the taps that are meant for it.</summary>
    public const int RestaurantPriority = GroundPriority + 2;

    /// <summary>Signs above places take taps before all that stands on the ground.</summary>
    public const int SignPriority = RestaurantPriority + 1;

    /// <summary>Scale of the drawings in the world.</summary>
    public const float Scale = Artwork.PixelsPerUnit / PixelsPerWorldUnit;

    private const float PixelsPerWorldUnit = 500 / FirstZoom;
    private const string PokeSound = "event:/sfx/map/common_ui/tap_decoration";

    private static readonly SortingLayer s_Ground = SortingLayer.Named("World BG");
    private static readonly SortingLayer s_Flat = SortingLayer.Named("World BG Overlay");
    private static readonly SortingLayer s_Air = SortingLayer.Named("World Particles");

    private readonly ContentBuild m_Build;
    private readonly BundleDraft m_Bundle;
    private readonly Artwork m_Art;
    private readonly SkeletonData m_SmallScaffold;
    private readonly SkeletonData m_LargeScaffold;
    private readonly SkeletonData m_Balloons;
    private readonly SceneObject m_SmallDoober;
    private readonly SceneObject m_LargeDoober;
    private readonly MovingThings m_Moving;
    private readonly Townsfolk m_People;

    public Town(ContentBuild build, BundleDraft bundle, Artwork art, Townsfolk people)
    {
        (m_Build, m_Bundle, m_Art, m_People) = (build, bundle, art, people);
        var scaffolds = new Scaffolds(bundle, Work);
        (m_SmallScaffold, m_LargeScaffold) = (scaffolds.MakeScaffold("small"), scaffolds.MakeScaffold("large"));
        m_Balloons = scaffolds.MakeBalloons();
        (m_SmallDoober, m_LargeDoober) = (scaffolds.MakeDoober("small", SmallHeight), scaffolds.MakeDoober("large", LargeHeight));
        m_Moving = new MovingThings(build, bundle);
        Root.Transform.LocalPosition = new Vector3(ToWorld(Vector2.Zero), 0);
        Root.Transform.LocalScale = new Vector3(Scale);
        AddGround(bundle, ShapeMesher.Read(build.Files.PathOf("features/town/drawings/ground.svg")));
        AddSky();
        AddSea();
        AddRestaurants();
        AddOldTown();
        AddPlaces();
        AddHarbour();
        AddFarm();
        AddSouth();
        AddTreasure();
        AddPeople();
        AddMovingThings();
        AddFog();
        AddGrid();
    }

    /// <summary>Colour of the sea beyond the ground mesh.</summary>
    public static Colour OpenSea { get; } = Colour.Parse("#3FACCB");

    /// <summary>Limits of the camera in world units.</summary>
    public static Box Area { get; } =
        new(new Vector3(ToWorld(new(-950, 1600)), 0), new Vector3(ToWorld(new(2550, -110)), 0));

    public SceneObject Root { get; } = SceneObject.Draft("Town");

    /// <param name="place">Pixel position in the town's drawings.</param>
    public static Vector2 ToWorld(Vector2 place) => new Vector2(place.X - 800, 500 - place.Y) / PixelsPerWorldUnit;

    public static Vector2 Local(float x, float y) => new Vector2(x, -y) / Artwork.PixelsPerUnit;

    /// <summary>Low-discrepancy sequence from 0 to 1: evenly spread, but without a visible pattern.</summary>
    private static float Scatter(int number, float step) => (number + 1) * step % 1;

    private static (float X, float Y) Scatter(int number, Rect area) =>
        (area.X + Scatter(number, 0.7549f) * area.Width, area.Y + Scatter(number, 0.5698f) * area.Height);

    /// <param name="mesh">Sky, sea and land in one piece.</param>
    private void AddGround(BundleDraft bundle, Mesh mesh)
    {
        var ground = SceneObject.Draft("Ground", Root).AddComponent<MeshRenderer>();
        // A material without texture would switch on multisampling for the whole picture. The mesh has soft edges
        // already.
        var paint = new Material("town_ground") { Texture = bundle.Add("white", new Texture(1, 1, [Colour.White])) };
        (ground.Mesh, ground.Material) = (bundle.Add("town_ground", mesh), bundle.Add("town_ground", paint));
        (ground.SortingLayer, ground.SortingOrder) = (s_Ground, -1);
        // Previews show a place on bare ground.
        ground.SceneObject.Layer = ObjectLayers.Named("Water");
    }

    /// <param name="size">Scale; negative for mirrored.</param>
    private static SceneObject Spot(string name, SceneObject parent, float x, float y, float size = 1)
    {
        var made = SceneObject.Draft(name, parent);
        made.Transform.LocalPosition = new Vector3(Local(x, y), 0);
        made.Transform.LocalScale = new Vector3(size, Math.Abs(size), 1);
        return made;
    }

    private SpriteRenderer Put(string drawing, float x, float y, float size = 1, SortingLayer layer = default)
    {
        var made = Spot(drawing, Root, x, y, size).AddComponent<SpriteRenderer>();
        (made.Sprite, made.SortingLayer) = (m_Art.SpriteOf(drawing), layer);
        return made;
    }

    /// <summary>
    /// Adds a part in front of its owner, sorted together with it. Positions are relative to the owner.
    /// </summary>
    private SpriteRenderer Attach(SceneObject owner, string drawing, float x, float y, float size = 1)
    {
        if (owner.GetComponent<SortingGroup>() == null)
            owner.AddComponent<SortingGroup>();
        var made = Spot(drawing, owner, x, y, size).AddComponent<SpriteRenderer>();
        (made.Sprite, made.SortingOrder) = (m_Art.SpriteOf(drawing), owner.Children.Count);
        return made;
    }

    /// <summary>Adds an upright thing that gives way when it is tapped.</summary>
    private SceneObject Stand(string drawing, float x, float y, float size = 1)
    {
        var made = Put(drawing, x, y, size).SceneObject;
        Outline(made, m_Art.SpriteOf(drawing));
        LetGive(made, PokeSound);
        return made;
    }

    private void Stand(string drawing, params (float X, float Y, float Size)[] places)
    {
        foreach (var (x, y, size) in places)
            Stand(drawing, x, y, size);
    }

    /// <summary>Adds flat things on the ground that people walk over.</summary>
    private void Lay(string drawing, params (float X, float Y, float Size)[] places)
    {
        foreach (var (x, y, size) in places)
            Put(drawing, x, y, size, s_Flat);
    }

    /// <summary>Adds a tap area that is wide below and narrow on top, like most things.</summary>
    private static void Outline(SceneObject thing, Sprite sprite, float width = 0.86f)
    {
        var corner = -sprite.Pivot / sprite.PixelsPerUnit;
        var (min, max) = (corner * new Vector2(width, 0.86f), (corner + sprite.Size) * new Vector2(width, 1));
        thing.AddComponent<PolygonCollider>().Points =
        [
            new(min.X, min.Y / 2), new(min.X, max.Y * 0.62f), new(min.X * 0.4f, max.Y),
            new(max.X * 0.4f, max.Y), new(max.X, max.Y * 0.62f), new(max.X, min.Y / 2),
        ];
    }

    private static TapReactionPunch LetGive(SceneObject thing, string sound)
    {
        thing.AddComponent<MapTapReactionButton>();
        var punch = thing.AddComponent<TapReactionPunch>();
        punch.soundId = sound;
        return punch;
    }

    private static void Sway(SceneObject thing, float x, float y, float period, float tilt = 0, float phase = 0)
    {
        var sway = thing.AddComponent<Sway>();
        (sway.m_Reach, sway.m_Period, sway.m_Tilt, sway.m_Phase) = (Local(x, y), period, tilt, phase);
    }

    private static Drift Drift(SpriteRenderer thing, float x, float y, float period, float phase, float fade = 0.4f)
    {
        var drift = thing.SceneObject.AddComponent<Drift>();
        (drift.m_Way, drift.m_Period, drift.m_Phase, drift.m_Fade) = (Local(x, y), period, phase % 1, fade);
        return drift;
    }
}
