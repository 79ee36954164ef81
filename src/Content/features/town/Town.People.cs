using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Movements and activities of the people in town.</remarks>
internal sealed partial class Town
{
    private const string OldTown = "old_town", South = "south", Farm = "farm", Harbour = "harbour";

    /// <summary>Seconds until a spot can be used again.</summary>
    private const int Pause = 30;

    private readonly Dictionary<string, SceneObject> m_Regions = [];

    private void AddPeople()
    {
        AddRegion(OldTown, new Rect(0, 330, 1600, 710));
        AddRegion(South, new Rect(-100, 1040, 2200, 440));
        AddRegion(Farm, new Rect(-600, 440, 600, 840));
        AddRegion(Harbour, new Rect(1600, 560, 740, 480));
        AddSpots(OldTown, (382, 518), (1395, 856), (1511, 782));
        AddQueue(OldTown, (1214, 834), (1262, 842));
        AddSpots(South, (466, 1200), (1136, 1372), (774, 1424), (540, 1238));
        AddSpots(Farm, (-180, 566), (-400, 850), (-520, 900), (-380, 920), (-110, 1010), (-300, 950));
        AddSpots(Harbour, (1640, 900), (2100, 856), (2196, 744), (1964, 1004), (1720, 950));
        AddSeats(OldTown, (952, 948));
        AddSeats(South, (202, 1186), (1552, 1158));
        AddSeats(Harbour, (1832, 818));

        AddOwnSpot("nell", OldTown, 540, 890, "Wave");
        AddOwnSpot("milo", OldTown, 632, 878, "Dance");
        AddOwnSpot("victor", OldTown, 1196, 926, "Talk");
        AddOwnSpot("finn", OldTown, 1190, 604, "Fish");
        AddOwnSpot("bruno", OldTown, 930, 886, "Hammer");
        AddOwnSpot("juno", South, 1446, 1372, "Photo");
        AddOwnSpot("vera", Harbour, 1900, 936, "TakeNotes");
        AddOwnSpot("odette", "diner_terrace", -32, 6, "Sit");
        AddOwnSpot("pia", "fountain", 64, 42, "Wave");
        // She cheers while the player plays.
        AddOwnSpot("pia", "hammer", 84, 22, "Hooray");
        AddOwnSpot("mabel", "bandstand", 0, -4, "Talk");
        AddOwnSpot("otis", "pond", 148, 54, "Talk");
        AddOwnSpot("finn", "jetties", 0, -120, "Fish");
        foreach (var x in new[] { -84, -14 })
            MakeHardpoint(Spot("Stop of the train", OnceBuilt("train"), x, 16), TownScenes.AwaitTrain).weight = 3;
        AddCrossing(1628, 1196, 34);
        AddPondLife();
        AddVisitor("fields", 20, 40, 2, Farm);
        AddVisitor("ferry", 10, 20, 3, Harbour);
        AddVisitor("ferry", 40, 24, 9, Harbour);
        AddPerches(
            (850, 800, 172), (300, 460, 128), (1434, 530, 116), (640, 480, 142), (194, 800, 150));
    }

    /// <summary>Adds a region that owns all spots inside it.</summary>
    private void AddRegion(string name, Rect area)
    {
        var region = AddRegion(name, area.X + area.Width / 2, area.Y + area.Height / 2);
        var box = region.AddComponent<BoxCollider>();
        (box.Size, box.IsTrigger) = (area.Size / Artwork.PixelsPerUnit, true);
    }

    private SceneObject AddRegion(string name, float x, float y)
    {
        var region = Spot(name, Root, x, y);
        region.AddComponent<SpawnRegion>();
        m_Regions.Add(name, region);
        return region;
    }

    /// <summary>Adds spots for anybody who lives in the region.</summary>
    private void AddSpots(string region, params ReadOnlySpan<(float X, float Y)> places)
    {
        foreach (var (x, y) in places)
            AddSpot(region, TownScenes.Linger, x, y);
    }

    /// <summary>
    /// Adds a queue. The first position is the target; at each of the others a person waits for the one before.
    /// </summary>
    private void AddQueue(string region, params ReadOnlySpan<(float X, float Y)> places)
    {
        var next = AddSpot(region, TownScenes.Linger, places[0].X, places[0].Y);
        next.cooldownTimeSeconds = 1;
        foreach (var (x, y) in places[1..])
        {
            var spot = AddSpot(region, TownScenes.Queue, x, y);
            spot.cutscene.runtimeBindings.Add(new RuntimeBinding("next", new BindingValue(next.SceneObject)));
            spot.cooldownTimeSeconds = 1;
            next = spot;
        }
    }

    /// <summary>Adds benches. Odette never uses them: her back hurts, so she has asked for a terrace.</summary>
    private void AddSeats(string region, params ReadOnlySpan<(float X, float Y)> places)
    {
        foreach (var (x, y) in places)
            Admit(AddSpot(region, TownScenes.Sit, x, y), "!odette");
    }

    /// <summary>Adds a spot that only one person uses, for a favourite activity.</summary>
    /// <param name="where">Region, or a place that has to be built first; then x and y are relative to it.</param>
    private MapHardpoint AddOwnSpot(string who, string where, float x, float y, string movement)
    {
        var spot = m_Regions.ContainsKey(where)
            ? AddSpot(where, TownScenes.Linger, x, y, movement)
            : MakeHardpoint(Spot($"Spot of {who}", OnceBuilt(where), x, y), TownScenes.Linger, movement);
        (spot.weight, spot.cooldownTimeSeconds) = (100, 2 * Pause);
        Admit(spot, who);
        return spot;
    }

    private static void Admit(MapHardpoint spot, string whom) =>
        (spot.characterTagExpression, spot.cachedRpnTags) = (whom, TagsEval.ParseToRPN(whom));

    private MapHardpoint AddSpot(string region, string scene, float x, float y, string movement = "")
    {
        var spot = Spot($"{region} {m_Regions[region].Children.Count + 1}", Root, x, y);
        spot.SetParent(m_Regions[region]);
        return MakeHardpoint(spot, scene, movement);
    }

    private static MapHardpoint MakeHardpoint(SceneObject spot, string scene, string movement = "")
    {
        var made = spot.AddComponent<MapHardpoint>();
        made.cooldownTimeSeconds = Pause;
        made.cutscene = movement.Length > 0
            ? StoryContent.Named(TownScenes.Busy, new RuntimeBinding("movement", new BindingValue(movement)))
            : StoryContent.Named(scene);
        return made;
    }

    /// <summary>Object that is active while the place has any of its looks.</summary>
    private SceneObject OnceBuilt(string place)
    {
        var selector = Root.FindChild(place)!;
        var known = selector.FindChild(GroupSelector.NotDefaultName);
        if (known != null)
            return known;
        var made = SceneObject.Draft(GroupSelector.NotDefaultName, selector);
        made.IsActive = false;
        return made;
    }

    /// <summary>Adds a crossing between the old town and the south, where the lorry waits for people.</summary>
    /// <param name="reach">Distance from the centre of the lane to each side.</param>
    private void AddCrossing(float x, float y, float reach)
    {
        Add(OldTown, South, y - reach, y + reach);
        Add(South, OldTown, y + reach, y - reach);

        void Add(string from, string to, float start, float end)
        {
            var side = AddSpot(from, TownScenes.Cross, x, start);
            (side.weight, side.cooldownTimeSeconds) = (0.5f, 0);
            Admit(side, "!nell & !mabel & !bruno");
            var goal = Local(0, end - start);
            side.cutscene.runtimeBindings.Add(new RuntimeBinding("goal", new BindingValue(ToWorld(new(x, end)).X, ToWorld(new(x, end)).Y)));
            var crossing = side.SceneObject.AddComponent<RegionSwitch>();
            (crossing.from, crossing.to) = (from, to);
            var lane = side.SceneObject.AddComponent<BoxCollider>();
            (lane.Size, lane.Offset, lane.IsTrigger) =
                (new Vector2(50, 40) / Artwork.PixelsPerUnit, goal / 2, true);
        }
    }

    /// <summary>Adds spots where gulls sit.</summary>
    /// <param name="places">Positions with heights above the ground.</param>
    private void AddPerches(params ReadOnlySpan<(float X, float Y, float Height)> places)
    {
        AddRegion("air", 800, 500);
        foreach (var (x, y, height) in places)
            AddSpot("air", TownScenes.Rest, x, y).elevation = height / PixelsPerWorldUnit;
    }

    /// <summary>
    /// Adds a duck, which comes only to clean water. It keeps away from those in its drawing. Two would swim through each
    /// other.
    /// </summary>
    private void AddPondLife()
    {
        AddRegion("pond", 408, 1096);
        foreach (var (x, y) in new[] { (452, 1122), (488, 1104), (520, 1112) })
            AddSpot("pond", TownScenes.Rest, x, y);
        AddSpawner(OnceBuilt("pond"), m_People.Duck, "pond");
    }

    /// <summary>Adds a visitor who looks like a guest in other colours.</summary>
    private void AddVisitor(string place, float x, float y, int guest, string region)
    {
        var spawner = AddSpawner(OnceBuilt(place), m_People.MakeVisitor(guest), region);
        spawner.Transform.LocalPosition = new Vector3(Local(x, y), 0);
    }

    private static InstancedMapCharacterSpawn AddSpawner(SceneObject place, SceneObject character, string region)
    {
        var spawner = SceneObject.Draft("Spawner", place).AddComponent<InstancedMapCharacterSpawn>();
        (spawner.mapCharacterPrefab, spawner.spawnRegionName) = (character, region);
        return spawner;
    }

    /// <summary>
    /// Adds the grid for walking, flying and swimming. Every person must be able to reach all of their spots.
    /// </summary>
    private void AddGrid()
    {
        var grid = new TownGrid(Root, Area.Min.AsVector2(), (4, 2));
        grid.ReadGround(Root.FindChild("Ground")!.GetComponent<MeshRenderer>()!);
        grid.BlockFootprints(static layer => layer != default);
        var pictures = Root.FindAllBelow<SpriteRenderer>(withInactive: true);
        foreach (var fence in pictures.Where(static shown => shown.SceneObject.Name == Fence))
        {
            var reach = new Vector3(fence.Sprite!.Size.X / 2, 0, 0);
            grid.BlockRow(fence.Transform.ToWorld(-reach).AsVector2(), fence.Transform.ToWorld(reach).AsVector2());
        }
        // Faces would be hidden by the plate of the town hall.
        grid.Block(ToWorld(new(976, 904)), ToWorld(new(1172, 800)));
        // Behind the round roof of the bakery, people would seem to walk on it.
        grid.Block(ToWorld(new(850, 500)), ToWorld(new(1100, 330)));
        // The same goes for the roof of the bandstand.
        grid.Block(ToWorld(new(1236, 780)), ToWorld(new(1416, 625)));
        grid.AddLane(Root.FindChild("Ring road")!.GetComponent<MapPathway>()!);
        grid.AddWater(ToWorld(new(408, 1096)), new Vector2(146, 44) / PixelsPerWorldUnit);
        var jetty = OnceBuilt("jetties");
        grid.OpenWith(jetty, ToWorld(new(1690, 812)), ToWorld(new(1750, 590)));
        var spots = Root.FindAllBelow<MapHardpoint>(withInactive: true);
        foreach (var (name, region) in m_Regions)
        {
            var area = region.GetComponent<BoxCollider>();
            var layer = name switch
            {
                "air" => PathingChunk.LayerType.Fly,
                "pond" => PathingChunk.LayerType.Swim,
                _ => PathingChunk.LayerType.Walk,
            };
            grid.Check(name, layer, spots.Select(static spot => spot.SceneObject).Where(spot =>
                spot.Parent == region || (area != null && spot.FindAbove<SpawnRegion>() == null
                    && area.Contains(spot.Transform.Position.AsVector2()))));
        }
    }
}
