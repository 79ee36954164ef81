using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// The first venue. This file says where everything stands, in pixels of a screen of 1600 by 1000; the others give it
/// its looks and its life. What stands on the floor is sorted by its feet.
/// </summary>
internal sealed partial class DinerScene(ContentWriter content, Artwork kit, Artwork room, Artwork inGame)
{
    private const float Width = 1600;
    private const float Height = 1000;

    /// <summary>So far below the middle a low window hides Nell on her rug, boots and all.</summary>
    internal const float WindowDrop = 70;

    /// <summary>Where guests come in.</summary>
    internal static readonly Vector2 Door = new(162, 452);

    /// <summary>The places of the line on the carpet, its head first.</summary>
    internal static readonly Vector2[] Line = [new(180, 904), new(132, 718), new(172, 532)];

    /// <summary>Where Nell begins and ends her shift: the middle of the rug.</summary>
    internal static readonly Vector2 Rug = new(860, 730);

    /// <summary>The feet of the cook, behind his hatch.</summary>
    private static readonly Vector2 s_Cook = new(1050, 412);

    /// <summary>In a horseshoe, open to the counter, so that no bubble hides Nell or a station.</summary>
    private static readonly Place[] s_Tables =
    [
        new("table_1", new(452, 586), 1.06f, Stand: new(700, 610)),
        new("table_2", new(1392, 766), 1.1f, Stand: new(1180, 650), Facing: -1),
        new("table_3", new(600, 930), 1.15f, Stand: new(820, 810)),
        new("table_4", new(1080, 930), 1.15f, Stand: new(860, 810), Facing: -1),
    ];

    /// <summary>On the counter. She stands a little beside each, so that it stays in sight.</summary>
    private static readonly Place[] s_Stations =
    [
        new("v1_lemonade", new(728, 332), 1.1f, Stand: new(700, 570)),
        new("v1_coffee", new(850, 333), 1.1f, Stand: new(780, 570)),
        new("v1_bun", new(966, 336), 1.1f, Stand: new(900, 570)),
        new("v1_griddle", new(1136, 342), 1.1f, Stand: new(1020, 570)),
        new("v1_pie", new(1254, 349), 1.1f, Stand: new(1180, 570)),
        new("bin", new(1368, 356), 0.95f, Stand: new(1220, 570)),
    ];

    private readonly List<SceneObject> m_Roots = [];

    /// <summary>Tables and stations, by the names of their places.</summary>
    private readonly Dictionary<string, SceneObject> m_Places = [];

    /// <summary>The drawings that all screens share.</summary>
    public Artwork Kit => kit;

    public void Add()
    {
        var camera = AddCamera();
        AddLevel();
        AddHud();
        AddRoom();
        AddFloorPlan();
        AddGuests();
        AddStations();
        AddWays();
        AddLoot();
        AddOrders();
        AddHeroine();
        AddAfterimages();
        AddStrayTap(camera);
        content.Bundle("bundle_venue_1_scene").Add("diner_atlas", room.Atlas);
        content.Bundle("bundle_venue_1_scene").AddScene("Venue_1", [.. m_Roots]);
    }

    /// <summary>A point of the screen in the world.</summary>
    private static Vector3 At(Vector2 pixels) => Offset(pixels.X - Width / 2, pixels.Y - Height / 2);

    /// <summary>A way in the world: pixels to the right and down.</summary>
    private static Vector3 Offset(float x, float y) => new Vector3(x, -y, 0) / Artwork.PixelsPerUnit;

    private SceneObject Root(string name, Vector3 position = default)
    {
        var made = SceneObject.Draft(name);
        made.Transform.LocalPosition = position;
        m_Roots.Add(made);
        return made;
    }

    private static SceneObject Child(string name, SceneObject parent, Vector3 offset = default)
    {
        var made = SceneObject.Draft(name, parent);
        made.Transform.LocalPosition = offset;
        return made;
    }

    /// <summary>A place below an entity that systems find by its tag.</summary>
    private static SceneObject Anchor(GameEntityTag tag, SceneObject parent, Vector3 offset)
    {
        var made = Child(tag.ToString(), parent, offset);
        made.AddComponent<GameEntityTagsComponentView>().m_Component.tags = [tag];
        return made;
    }

    private Camera AddCamera()
    {
        var made = Root("MainCamera", new Vector3(0, 0, -10));
        made.Tag = "MainCamera";
        var camera = made.AddComponent<Camera>();
        (camera.Background, camera.SortingAxis) = (Palette.Ink, Vector3.UnitY);
        made.AddComponent<CameraFit>().m_Size = new Vector2(Width, Height) / Artwork.PixelsPerUnit;
        return camera;
    }

    private void AddLevel()
    {
        Root("Systems").AddComponent<MarrowickEntitasController>().m_DinerHotelActivated = true;
        Root("Level").AddComponent<LevelComponentView>();
    }

    /// <summary>Enough for closing time, when all tables are cleared at once.</summary>
    private void AddAfterimages()
    {
        var root = Root("Afterimages");
        root.AddComponent<Afterimages>().m_Images = [.. Enumerable.Range(1, 48).Select(AddImage)];

        Afterimage AddImage(int number)
        {
            var made = Child($"Image {number}", root);
            var image = made.AddComponent<Afterimage>();
            (image.m_Picture, image.m_Shape) = (made.AddComponent<SpriteRenderer>(), made.AddComponent<MeshRenderer>());
            image.m_Picture.SortingLayer = image.m_Shape.SortingLayer = SortingLayer.Named("World UI");
            made.IsActive = false;
            return image;
        }
    }

    private void AddStrayTap(Camera camera)
    {
        var mark = Root("Stray Tap");
        var ring = Child("Ring", mark);
        ring.Transform.LocalScale = new Vector3(0, 0, 1);
        var picture = ring.AddComponent<SpriteRenderer>();
        (picture.Sprite, picture.SortingLayer) = (inGame.SpriteOf("mark-ring"), SortingLayer.Named("World UI"));
        var spread = new ClipDraft(mark)
            .Scale(ring, (0, 0.4f), (300, 1.1f, Ease.OutCubic), (330, 0)).Fade(ring, (0, 1), (100, 1), (300, 0));
        var view = mark.AddComponent<StrayTapView>();
        (view.m_Camera, view.m_Animator) = (camera, mark.AddComponent<Animator>());
        view.m_Animator.Data = content.Bundle("bundle_venue_1_scene").Add("stray_tap_clips", new AnimatorData()
            .AddState("rest", new ClipDraft(mark).Finish()).AddState(StrayTapView.kSpreadingState, spread.Finish()));
    }

    private void AddFloorPlan()
    {
        foreach (var place in s_Tables.Concat(s_Stations))
        {
            var made = m_Places[place.Name] = Root(place.Name, At(place.Feet));
            made.Transform.LocalScale = new Vector3(place.Scale, place.Scale, 1);
        }
    }

    /// <param name="Stand">Where Nell stands to serve it.</param>
    /// <param name="Facing">Of the chair that every party uses, on whose side its meter hangs: 1 to the right.</param>
    private sealed record Place(string Name, Vector2 Feet, float Scale, Vector2 Stand, int Facing = 1);
}
