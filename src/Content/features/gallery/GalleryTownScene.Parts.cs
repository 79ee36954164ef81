/*
 * Builds the parts of the town that are streamed in, together with the signs, cameras and limits
 * that lead to them. AddParts gives the streaming manager three chunks; the method for each one
 * builds a root and passes it to MakePart, which puts it into a bundle of its own and describes
 * it. Such roots must stay out of m_Roots, the list for objects that belong to the scene itself.
 * The signs call methods of one GalleryGuide, which knows its destinations by the names of their
 * map objects.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Parts of the town that load on demand: one here, one a hundred units away, one on another page.</remarks>
internal sealed partial class GalleryTownScene
{
    /// <summary>
    /// Each name is used twice, by the guide that looks for a place and by the NamedMapObject on
    /// the root of that place, so the two cannot drift apart.
    /// </summary>
    private const string FarIsland = "far_island", OtherPage = "other_page";
    /// <summary>
    /// Distance in world units to the far island. The chunk, the collider around it and the camera
    /// limits are derived from it, so they move together.
    /// </summary>
    private const float FarAway = 100;

    private readonly SceneObject m_Managers = SceneObject.Draft("Managers");

    private void AddParts(SceneObject camera)
    {
        var guide = m_Managers.AddComponent<GalleryGuide>();
        (guide.m_FarObject, guide.m_PageObject) = (FarIsland, OtherPage);
        m_Managers.AddComponent<MapStreamingManager>().mapChunks = [MakeNearPart(), MakeFarPart(), MakeOtherPage()];
        AddSign("A far island", guide, g => g.GoFar);
        AddSign("Another page", guide, g => g.TurnPage);
        // AddSign returns the cell, and the stage becomes a point 50 pixels beside its middle. The
        // small scale shrinks the people shown there to the size of a cell.
        guide.m_Stage = Point(AddSign("Who lives here", guide, g => g.ShowNextPerson), 50, 0);
        guide.m_Stage.Transform.LocalScale = new Vector3(0.22f, 0.22f, 1);
        guide.m_People = MakeWardrobe();
        AddSecondCamera();
        AddInput(camera);
        m_Roots.Add(m_Managers);
    }

    /// <summary>One object of each kind that loads its content.</summary>
    private MapChunk MakeNearPart()
    {
        var root = SceneObject.Draft("gallery_near");
        var pictures = Below(Cell("Fetches pictures"));
        // The renderer gets no sprite here, because the streaming node names the bundle and the
        // asset to take it from.
        Point(pictures, -50, 0).AddComponent<SpriteRenderer>().SortingOrder = 2;
        Fetch<MapSpriteStreamingNode>(pictures.Children[0], "bundle_town", "sheep");
        var figure = Point(pictures, 0, -12).AddComponent<SkeletonAnimation>();
        (figure.m_AnimationName, figure.loop, figure.SortingOrder) = ("Rock", true, 2);
        figure.Transform.LocalScale = new Vector3(0.5f, 0.5f, 1);
        // The animation "Rock" set above has to exist in the skeleton fetched here, as nothing
        // checks the name while the scene is built.
        Fetch<MapSpineStreamingNode>(figure.SceneObject, bundle.Name, "gallery_buoy");
        var canvas = Pane.InWorld("Canvas", build.Kit, new Vector2(60, 60), SortingLayer.Named("World UI"));
        canvas.Object.SetParent(pictures, keepWorld: false);
        canvas.Transform.LocalPosition = new Vector3(50, 30, 0) / Artwork.PixelsPerUnit;
        var image = canvas.Layer("Image").Object;
        image.AddComponent<Image>().KeepsAspect = true;
        Fetch<MapCanvasImageStreamingNode>(image, "bundle_town", "star-17");

        var frames = Below(Cell("Fetches frames"));
        var tester = Point(frames, -30, 0);
        m_Moving.AddStrengthTester(tester).Transform.LocalScale = new Vector3(0.4f);
        // The tester is made complete, then its clips are taken away again, so that the chunk does
        // not hold them and the node has something to load.
        tester.GetComponent<FlashAnimRenderer>()!.Data = null;
        Fetch<MapFlashStreamingNode>(tester, bundle.Name, "strength_clips");
        // Emission starts off, since the material of the sparks still has to be fetched.
        var sparks = Point(frames, 40, -20).AddComponent<ParticleEmitter>();
        (sparks.Loops, sparks.Rate, sparks.Life, sparks.Sprites) = (true, 4, 1, [m_Town.SpriteOf("star-17")]);
        (sparks.Speed, sparks.SortingOrder, sparks.Emits) = (0.5f, 2, false);
        bundle.Add("gallery_sparks", new Material("gallery_sparks") { Colour = Palette.Butter });
        Fetch<MapParticleStreamingNode>(sparks.SceneObject, bundle.Name, "gallery_sparks");

        var things = Below(Cell("Fetches things"));
        Fetch<MapPrefabStreamingNode>(Point(things, -40, 0), bundle.Name, "gallery_tuft");
        var tiles = Point(things, 10, 0).AddComponent<TileMap>();
        tiles.CellSize = new Vector2(31, 15) / Artwork.PixelsPerUnit;
        var tile = bundle.Add("gallery_tile", new TileAsset
        {
            Sprite = build.Art("town/old-town").SpriteOf("paving-chequer-tile-1"),
        });
        // Fills three columns and two rows: i = 4 gives column 4 % 3 = 1 and row 4 / 3 = 1.
        for (var i = 0; i < 6; i++)
            tiles.SetTile(new TileCell(i % 3, i / 3), tile);
        tiles.IsEnabled = false;
        Fetch<MapTilemapStreamingNode>(tiles.SceneObject, "", "");
        return MakePart(root);

        SceneObject Below(SceneObject cell)
        {
            // Cell has entered the place in m_Roots. It is taken out again, or it would belong to
            // the scene as well as to the streamed chunk.
            m_Roots.Remove(cell);
            cell.SetParent(root);
            return cell;
        }
    }

    private MapChunk MakeFarPart()
    {
        var root = SceneObject.Draft("gallery_far");
        // The things put below keep small offsets of their own, as the root carries the whole
        // distance.
        root.Transform.LocalPosition = new Vector3(FarAway, 0, 0);
        Put(root, "rocks");
        Put(root, "pine", 60, -10);
        Put(root, "cottage-red", 150, 0);
        root.AddComponent<NamedMapObject>().mapObjectName = FarIsland;
        return MakePart(root);
    }

    private MapChunk MakeOtherPage()
    {
        var root = SceneObject.Draft("gallery_page");
        root.Transform.LocalPosition = GalleryThings.At(1180, 1000);
        Put(root, "sailing-boat", 0, 0, 0.5f).SortingOrder = 5;
        root.AddComponent<NamedMapObject>().mapObjectName = OtherPage;
        var part = MakePart(root);
        // Set for this chunk alone; the other two leave the page at its default.
        part.page = 1;
        return part;
    }

    /// <summary>
    /// Has to be called last, once the root is positioned, filled and named, because it measures
    /// the bounds and reads the name at this moment. "gallery_far" goes into "bundle_gallery_far"
    /// and lists "far_island", while "gallery_near" has no NamedMapObject and lists nothing.
    /// </summary>
    private MapChunk MakePart(SceneObject root)
    {
        root.AddComponent<MapStreamingRoot>();
        var named = root.GetComponent<NamedMapObject>();
        var part = new MapChunk
        {
            prefabName = root.Name,
            bundleName = $"bundle_{root.Name}",
            bounds = MapStreamingUtils.CalculateStreamingBounds(root),
            mapChunkCachedData = new() { namedMapObjects = named == null ? [] : [named.mapObjectName] },
        };
        build.Bundle(part.bundleName).Add(root.Name, root);
        return part;
    }

    /// <summary>
    /// The bounds are the same for every node: 0.6 wide and centred on the thing, and 0.6 high from
    /// its origin upwards. A larger thing would need bounds of its own.
    /// </summary>
    private static void Fetch<T>(SceneObject thing, string fromBundle, string asset) where T : MapStreamingNode, new()
    {
        var node = thing.AddComponent<T>();
        (node.bundleName, node.assetName, node.localBounds) = (fromBundle, asset, new Rect(-0.3f, 0, 0.6f, 0.6f));
    }

    private EditorCharacterPreviewPrefabs MakeWardrobe()
    {
        GuestContent[] people = [build.Get<MiloContent>(), build.Get<OdetteContent>()];
        return bundle.Add("gallery_people", new EditorCharacterPreviewPrefabs
        {
            characters = Array.ConvertAll(people, person => new EditorCharacterPreviewPrefabs.CharacterInfo
            {
                name = person.Name, id = person.Id, characterLookup = person.Name,
                skins = [Dress(person, 1, ""), Dress(person, 2, Colouring.Second)],
            }),
        });

        EditorCharacterPreviewPrefabs.SkinInfo Dress(GuestContent person, int id, string skin)
        {
            // Each skin is a separate prefab with its own initial skin. The id is part of the
            // name, so that two skins of one person do not share a name in the bundle.
            var figure = SceneObject.Draft($"gallery_{person.Name}_{id}").AddComponent<SkeletonAnimation>();
            (figure.Data, figure.InitialSkin, figure.SortingOrder) = (person.Skeleton, skin, 2);
            (figure.m_AnimationName, figure.loop) = ("WaitingInLine", true);
            return new() { id = id, skinLookup = skin, prefab = bundle.Add(figure.SceneObject.Name, figure.SceneObject) };
        }
    }

    /// <returns>Position of the sign.</returns>
    private SceneObject AddSign(string label, GalleryGuide guide, Func<GalleryGuide, Action> leads)
    {
        var place = Cell(label);
        var sign = Put(place, "notice-bench", 0, 0, 0.7f).SceneObject;
        sign.Name = $"Sign {label}";
        AddTouch(sign);
        var button = sign.AddComponent<MapGenericButton>();
        // The punch acts on the bench alone, so whatever else hangs in the cell, such as the
        // stage, keeps still.
        button.punchRoot = sign;
        button.onTap.Calls(guide, leads);
        return place;
    }

    /// <summary>Second camera that flies over the gallery and shows it in a small picture.</summary>
    private void AddSecondCamera()
    {
        // Position of the cell as a fraction of the page, counted from its middle. A cell 400
        // pixels to the right and 250 up gives (0.25, 0.25), so the picture below starts at x =
        // 0.75 - 0.045 = 0.705 and y = 0.75. Subtracting half the width centres it on the cell.
        var place = Cell("Flies by itself").Transform.LocalPosition * Artwork.PixelsPerUnit / new Vector3(1600, 1000, 1);
        var flying = SceneObject.Draft("Flying camera");
        flying.Transform.LocalPosition = new Vector3(-4, 2, -10);
        var camera = flying.AddComponent<Camera>();
        (camera.HalfHeight, camera.Depth, camera.Background) = (1, 1, Colour.Parse("#8FD8CB"));
        camera.Viewport = new Rect(0.5f + place.X - 0.045f, 0.5f + place.Y, 0.09f, 0.1f);
        // The last leg ends at the position and zoom the camera starts with, so the flight closes
        // without a jump.
        flying.AddComponent<CameraDirector>().cameraParams =
        [
            new() { position = new Vector3(4, 2, -10), zoom = 1.5f, time = 4 },
            new() { position = new Vector3(0, -2, -10), zoom = 0.8f, time = 3 },
            new() { position = new Vector3(-4, 2, -10), zoom = 1, time = 0.8f },
        ];
        m_Roots.Add(flying);
    }

    /// <summary>Dragging moves the camera between here and the far island, where it zooms in.</summary>
    private void AddInput(SceneObject camera)
    {
        camera.AddComponent<MapInput>().defaultPanZoomLimit = MakeLimits("Limits", farthest: 5);
        var island = SceneObject.Draft("Far island");
        island.Transform.LocalPosition = new Vector3(FarAway, 0, 0);
        // The trigger covers 6 by 6 units around the island, from x = 97 to 103, and marks where
        // the closer limits replace the default ones.
        var there = island.AddComponent<BoxCollider>();
        (there.Size, there.IsTrigger) = (new Vector2(6), true);
        var closer = island.AddComponent<MapPanZoomOverride>();
        (closer.mapPanZoomLimit, closer.rect) = (MakeLimits("Limits of the far island", farthest: 4), there);
        m_Roots.Add(island);
    }

    private MapPanZoomLimits MakeLimits(string name, float farthest)
    {
        var area = SceneObject.Draft(name);
        // The box is centred halfway and is 102 wide, so it reaches from x = -1 to 101: both ends
        // of the way with a margin of 1. Its height of 2 leaves 1 unit up and down.
        area.Transform.LocalPosition = new Vector3(FarAway / 2, 0, 0);
        var box = area.AddComponent<BoxCollider>();
        (box.Size, box.IsTrigger) = (new Vector2(FarAway + 2, 2), true);
        var limits = area.AddComponent<MapPanZoomLimits>();
        (limits.minCameraZoom, limits.maxCameraZoom) = (2, farthest);
        m_Roots.Add(area);
        return limits;
    }
}
