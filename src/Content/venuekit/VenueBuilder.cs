using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Builds the scene of a venue and its templates. What all venues have is added automatically: camera, HUD, rules, pay.
/// The venue adds its own parts, at positions in pixels of a 1600 by 1000 screen. Objects on the floor are sorted by
/// their feet.
/// </summary>
internal abstract partial class VenueBuilder
{
    /// <summary>Offset below the centre at which a window covers the waiting heroine completely.</summary>
    public const float WindowDrop = 70;

    private protected const float Width = 1600;
    private protected const float Height = 1000;

    private protected readonly VenueContent m_Venue;
    private protected readonly ContentBuild m_Build;
    private protected readonly Artwork m_Fittings;
    private protected readonly Artwork m_Things;
    private protected readonly Artwork m_InGame;
    private protected readonly BundleDraft m_SceneBundle;
    private protected readonly BundleDraft m_ArtBundle;
    private protected readonly List<SceneObject> m_Roots = [];
    private protected readonly Camera m_Camera;
    private protected readonly LevelHud m_Hud;
    private readonly SceneObject m_Vignette;

    private protected VenueBuilder(VenueContent venue, ContentBuild build)
    {
        (m_Venue, m_Build, Scene) = (venue, build, VenueSceneUtils.SceneOf(venue.Id)!.Value);
        (m_Fittings, m_Things) = (build.Art($"{venue.Name}/room"), build.Art($"{venue.Name}/things"));
        m_InGame = build.Art("venuekit");
        m_SceneBundle = build.Bundle(Scene.bundle!);
        m_ArtBundle = build.Bundle(AssetInBundle.kVenueSpriteAtlases[venue.Id].bundle!);
        m_WorkMap = AddWorkMap();

        m_Camera = AddCamera();
        var rules = Root("Systems").AddComponent<MarrowickEntitasController>();
        (rules.m_DinerHotelActivated, rules.m_CookingActivated) = (!venue.IsKitchen, venue.IsKitchen);
        Root("Level").AddComponent<LevelComponentView>();
        m_Hud = new LevelHud(build, m_InGame, m_SceneBundle, venue.IsKitchen);
        m_Roots.Add(m_Hud.Make());
        var flow = Root("Level Flow");
        flow.AddComponent<LoadLevelStartOverlay>();
        flow.AddComponent<PausedLevelAnimatorView>();
        var voices = flow.AddComponent<AudioBankLoader>();
        voices.m_AudioBanksToLoadForScene = voices.m_AudioBanksToUnloadForScene = ["Customer_VO"];
        m_Room = AddRoom();
        m_Vignette = AddColours();
    }

    public AssetPath Scene { get; }

    /// <summary>Scale of people relative to those of the diner. Set it before adding people.</summary>
    public float People { get; set; } = 1;

    /// <summary>Bundles that only this venue uses.</summary>
    public IEnumerable<string> Bundles => Atlases.Select(atlas => atlas.Path.bundle!).Distinct();

    /// <summary>Template of luggage.</summary>
    public AssetPath BoundSupply { get; private protected set; }

    private protected virtual IEnumerable<(AssetPath Path, Artwork Art)> Atlases =>
    [
        (new AssetPath(Scene.bundle, "room_atlas"), m_Fittings),
        (AssetInBundle.kVenueSpriteAtlases[m_Venue.Id], m_Things),
    ];

    /// <summary>Adds everything to the venue's bundles.</summary>
    public void Finish()
    {
        CheckRoom();
        AddCollector();
        AddCrew();
        AddAfterimages();
        AddStrayTap();
        AddBoostEffects();
        AddTemplates();
        foreach (var (path, art) in Atlases)
            m_Build.Bundle(path.bundle!).Add(path.name!, art.Atlas);
        m_SceneBundle.AddScene(Scene.name!, [.. m_Roots]);
    }

    /// <summary>Converts a screen position to world coordinates.</summary>
    private protected static Vector3 At(Vector2 pixels) => Offset(pixels.X - Width / 2, pixels.Y - Height / 2);

    /// <summary>Converts an offset in pixels, right and down, to world coordinates.</summary>
    private protected static Vector3 Offset(float x, float y) => new Vector3(x, -y, 0) / Artwork.PixelsPerUnit;

    private protected static SceneObject Child(string name, SceneObject parent, Vector3 offset = default)
    {
        var made = SceneObject.Draft(name, parent);
        made.Transform.LocalPosition = offset;
        return made;
    }

    /// <summary>Adds a child that systems find by its tag.</summary>
    private protected static SceneObject Anchor(GameEntityTag tag, SceneObject parent, Vector3 offset)
    {
        var made = Child(tag.ToString(), parent, offset);
        made.AddComponent<GameEntityTagsComponentView>().m_Component.tags = [tag];
        return made;
    }

    /// <summary>Adds who works in the venue, and what they need for it.</summary>
    private protected abstract void AddCrew();

    /// <summary>Adds templates that depend on everything added before.</summary>
    private protected virtual void AddTemplates() { }

    private protected SceneObject Root(string name, Vector3 position = default)
    {
        var made = SceneObject.Draft(name);
        made.Transform.LocalPosition = position;
        m_Roots.Add(made);
        return made;
    }

    private Camera AddCamera()
    {
        var made = Root("MainCamera", new Vector3(0, 0, -10));
        made.Tag = "MainCamera";
        var camera = made.AddComponent<Camera>();
        (camera.Background, camera.SortingAxis) = (Palette.Ink, Vector3.UnitY);
        Child("Listener", made, new Vector3(0, 0, 10)).AddComponent<SoundListener>();
        made.AddComponent<CameraFit>().m_Size = new Vector2(Width, Height) / Artwork.PixelsPerUnit;
        return camera;
    }

    /// <summary>Adds enough afterimages for closing time, when all tables are cleared at once.</summary>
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

    private void AddStrayTap()
    {
        var mark = Root("Stray Tap");
        var ring = Child("Ring", mark);
        ring.Transform.LocalScale = new Vector3(0, 0, 1);
        var picture = ring.AddComponent<SpriteRenderer>();
        (picture.Sprite, picture.SortingLayer) = (m_InGame.SpriteOf("mark-ring"), SortingLayer.Named("World UI"));
        var spread = new ClipDraft(mark)
            .Scale(ring, (0, 0.4f), (300, 1.1f, Ease.OutCubic), (330, 0)).Fade(ring, (0, 1), (100, 1), (300, 0));
        var view = mark.AddComponent<StrayTapView>();
        (view.m_Camera, view.m_Animator) = (m_Camera, mark.AddComponent<Animator>());
        view.m_Animator.Data = m_SceneBundle.Add("stray_tap_clips", new AnimatorData()
            .AddState("rest", new ClipDraft(mark).Finish()).AddState(StrayTapView.kSpreadingState, spread.Finish()));
    }
}
