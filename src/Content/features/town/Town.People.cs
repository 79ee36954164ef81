using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Where those who live in town go, and what they do there.</remarks>
internal sealed partial class Town
{
    private const string OldTown = "old_town", South = "south", Farm = "farm", Harbour = "harbour";

    /// <summary>Seconds for which a spot rests after somebody has left.</summary>
    private const int Pause = 30;

    private readonly Dictionary<string, SceneObject> m_Regions = [];

    private void AddPeople()
    {
        AddRegion(OldTown, new Rect(0, 330, 1600, 710));
        AddRegion(South, new Rect(-100, 1040, 2200, 440));
        AddRegion(Farm, new Rect(-600, 440, 600, 840));
        AddRegion(Harbour, new Rect(1600, 560, 740, 480));
        AddSpots(OldTown, (300, 506), (690, 512), (640, 700), (1214, 834), (1470, 766));
        AddSpots(South, (470, 1166), (1180, 1372), (960, 1404), (640, 1290));
        AddSpots(Farm, (-180, 566), (-400, 850), (-520, 900), (-380, 920), (-60, 1010), (-250, 940));
        AddSpots(Harbour, (1640, 900), (2100, 856), (2196, 744), (1930, 1000), (1720, 950));
        AddSeats(OldTown, (254, 922));
        AddSeats(South, (202, 1186), (1552, 1158));
        AddSeats(Harbour, (1832, 818));

        AddOwnSpot("nell", OldTown, 592, 868, "Wave");
        AddOwnSpot("milo", OldTown, 690, 818, "Dance");
        AddOwnSpot("victor", OldTown, 846, 914, "Talk");
        AddOwnSpot("finn", OldTown, 1190, 604, "");
        AddOwnSpot("bruno", OldTown, 1010, 806, "");
        AddOwnSpot("mabel", OldTown, 1326, 842, "Talk");
        AddOwnSpot("otis", South, 556, 1150, "Talk");
        AddOwnSpot("juno", South, 1230, 1366, "");
        AddOwnSpot("vera", Harbour, 1900, 936, "");
        AddOwnSpot("finn", Harbour, 1724, 690, "");
    }

    /// <summary>All that lies in it belongs to it.</summary>
    private void AddRegion(string name, Rect area)
    {
        var region = Spot(name, Root, area.X + area.Width / 2, area.Y + area.Height / 2);
        region.AddComponent<SpawnRegion>();
        var box = region.AddComponent<BoxCollider>();
        (box.Size, box.IsTrigger) = (area.Size / Artwork.PixelsPerUnit, true);
        m_Regions.Add(name, region);
    }

    /// <summary>For anybody who lives there.</summary>
    private void AddSpots(string region, params ReadOnlySpan<(float X, float Y)> places)
    {
        foreach (var (x, y) in places)
            AddSpot(region, TownScenes.Linger, x, y);
    }

    private void AddSeats(string region, params ReadOnlySpan<(float X, float Y)> places)
    {
        foreach (var (x, y) in places)
            AddSpot(region, TownScenes.Sit, x, y);
    }

    /// <summary>Where only one is to be seen, doing what he likes best.</summary>
    private void AddOwnSpot(string who, string region, float x, float y, string movement) =>
        KeepFor(who, AddSpot(region, TownScenes.Linger, x, y, movement));

    private static void KeepFor(string who, MapHardpoint spot)
    {
        (spot.characterTagExpression, spot.weight, spot.cooldownTimeSeconds) = (who, 3, 2 * Pause);
        spot.cachedRpnTags = TagsEval.ParseToRPN(who);
    }

    private MapHardpoint AddSpot(string region, string scene, float x, float y, string movement = "")
    {
        var spot = Spot($"{region} {m_Regions[region].Children.Count + 1}", Root, x, y);
        spot.SetParent(m_Regions[region]);
        return MakeHardpoint(spot, scene, movement);
    }

    private static MapHardpoint MakeHardpoint(SceneObject spot, string scene, string movement = "")
    {
        var made = spot.AddComponent<MapHardpoint>();
        (made.cutscene, made.cooldownTimeSeconds) = (StoryContent.Named(scene), Pause);
        if (movement.Length > 0)
            made.cutscene.runtimeBindings.Add(new RuntimeBinding("movement", new BindingValue(movement)));
        return made;
    }

    /// <summary>Where they can walk, fly and swim. Everybody has to get to each of his spots.</summary>
    private void AddGrid()
    {
        var grid = new TownGrid(Root, Area.Min.AsVector2(), (4, 2));
        grid.ReadGround(Root.FindChild("Ground")!.GetComponent<MeshRenderer>()!);
        grid.BlockFootprints(static layer => layer != default);
        foreach (var (name, region) in m_Regions)
            grid.Check(name, PathingChunk.LayerType.Walk, region.Children);
    }
}
