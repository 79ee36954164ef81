/*
 * Sets out the scenery of the four quarters from lists of picture positions and sizes, where a
 * negative size mirrors the drawing. The quarters call small helpers for rows of houses, fences
 * and chimney smoke. AddOldTown also strews plants over the grass, for which IsGrass reads the
 * colours of the ground mesh, so the ground has to be built before it. AddGrid in turn finds the
 * fences by name and blocks them for walkers.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content;

internal sealed partial class Town
{
    /// <summary>
    /// Serves as picture name in AddFence and as object name in AddGrid, which blocks the width of
    /// each piece so named.
    /// </summary>
    private const string Fence = "fence";

    /// <summary>
    /// The order matters: AddHouses counts through it from a given index.
    /// </summary>
    private static readonly string[] s_Townhouses =
        ["townhouse-rose", "townhouse-mint", "townhouse-butter", "townhouse-sky"];

    /// <summary>Adds the area of the first view.</summary>
    private void AddOldTown()
    {
        Lay("gangway", (1100, 580, 1));
        Stand("cottage-blue", (440, 402, 0.85f), (36, 410, 0.8f), (770, 404, 0.78f));
        Stand("cottage-red", (500, 398, 0.8f), (836, 410, 0.86f));
        Stand("pine", (76, 440, 0.9f), (112, 408, 0.8f), (470, 406, 0.6f), (1052, 440, 0.7f));
        Stand("tree", (394, 412, 0.7f), (356, 588, 0.84f), (60, 720, 1.1f), (104, 1010, 1), (1580, 842, 0.8f));
        Stand("tree-autumn", (802, 430, 0.66f), (960, 660, 0.8f), (124, 694, 0.9f));
        Stand("bush", (350, 470, 0.9f), (478, 474, 0.9f), (746, 478, 0.8f), (1092, 524, 0.8f), (312, 584, 0.9f),
            (1022, 640, 0.9f), (944, 812, 0.9f), (76, 800, 1.1f), (1216, 812, 0.9f), (130, 610, 1));
        Lay("flower-bed", (968, 700, 0.9f), (400, 612, 0.9f), (1530, 822, 0.7f), (1090, 938, 1.2f), (860, 926, 1.1f),
            (90, 580, 1));
        Stand("bench", 430, 926, 1.2f);
        AddFence(530, 922, 3, 1.2f);
        // Gives x = 60, 322, 584, 846 and 1108. Every second hedge is mirrored and stands 6 lower;
        // i / 4 is a whole-number division, so only the last one is moved down by 14.
        for (var i = 0; i < 5; i++)
            Stand("hedge", 60 + i * 262, 1026 + i % 2 * 6 + i / 4 * 14, i % 2 == 0 ? 1 : -1);
        // The two areas meet at x = 1090 without overlapping and reach beyond the old town. The
        // counts are tries, not plants, since places without grass are skipped.
        Strew(new Rect(-560, 520, 1650, 760), 110);
        Strew(new Rect(1090, 800, 1120, 380), 50);
    }

    private void AddHarbour()
    {
        Float("rowing-boat", (1634, 606, 0.9f), (1990, 645, -0.8f));
        Stand("cargo", 1664, 764, 0.9f);
        AddByChance(1950, 760, ("cargo", -0.8f), ("bench", 1), ("bush", 0.9f));
        AddHouses(1, (2092, 760), (2258, 822), (2180, 940));
        Smoke(Stand("townhouse-rose", 2090, 1002, 1.05f), 22, -138);
        Stand("bench", 1840, 816, 1.1f);
        Stand("tree", (2120, 650, 0.8f), (2226, 1040, 1.1f), (1500, 1010, 1.15f), (2110, 1170, 1.2f));
        Stand("tree-blossom", (1620, 1040, 1.15f), (1580, 1080, 1.05f));
        Stand("tree-autumn", 2160, 1100);
        Stand("pine", (2262, 690, 0.9f), (2290, 900, 1), (2050, 1232, 1.1f));
        Stand("bush", (1560, 1060, 1.1f), (2130, 1030, 1), (2250, 960, 0.9f));
        Lay("flower-bed", (1700, 990, 1.2f), (1460, 1090, 1.1f), (1690, 1120, 1));
    }

    private void AddFarm()
    {
        Smoke(Stand("cottage-red", -330, 528, 1.3f), 16, -78);
        Stand("cottage-blue", (-180, 500, 1.05f), (-70, 452, 0.85f));
        HangOutByDay(Stand("washing", -420, 500, 0.9f));
        Stand("pine", (-560, 560, 1), (-620, 620, 1.15f), (-520, 506, 0.8f), (-240, 470, 0.8f), (-630, 740, 1),
            (-10, 470, 0.75f), (-560, 1080, 1.2f), (-500, 1160, 1.3f));
        Stand("haystack", (-560, 850, 1), (-510, 880, 0.8f));
        AddFence(-490, 930, 3, 1);
        AddFence(-464, 1090, 3, 1);
        // The sheep stand between the two rows of fence at y = 930 and y = 1090.
        var flock = new[] { (-470, 990, 1.1f), (-370, 970, -1), (-310, 1040, 1.1f), (-410, 1046, -0.7f) };
        foreach (var (x, y, size) in flock)
            AddSheep(x, y, size);
        Stand("tree-apple", (-120, 990, 1.15f), (-110, 1100, 1.1f), (-30, 998, 1), (-350, 1200, 1.2f),
            (-250, 1244, 1.15f));
        Stand("bush", (-380, 640, 1), (-580, 940, 1.1f), (-430, 1190, 1.1f), (-130, 1270, 1), (-30, 600, 0.9f));
    }

    /// <summary>Adds the park, the lane and the beach.</summary>
    private void AddSouth()
    {
        Stand("tree-blossom", (130, 1160, 1.15f), (1290, 1166, 1.05f));
        Stand("bench", (210, 1184, 1.1f), (1560, 1156, 1.1f));
        AddHouses(1, (680, 1176), (774, 1174), (868, 1176));
        AddHouses(3, (1010, 1180), (1104, 1182), (1198, 1182));
        Stand("pine", 940, 1170, 0.9f);
        Stand("tree", (130, 1306, 1.05f), (1920, 1250, 1));
        Stand("bush", (300, 1290, 1.1f), (560, 1278, 1), (1500, 1266, 1), (1680, 1254, 1.1f), (780, 1272, 0.9f));
        Lay("flower-bed", (420, 1280, 1.1f), (680, 1264, 1));
        AddParasols((932, 1392, -1.3f), (330, 1390, -1.2f), (1830, 1334, 1.1f));
        Float("rowing-boat", (1124, 1546, 1.15f), (60, 1470, -1.1f));
        Float("raft", (1376, 1572, 0.74f));
    }

    private void AddHouses(int first, params (float X, float Y)[] places)
    {
        // The index wraps round: starting at 3 gives sky, rose and mint.
        foreach (var (i, (x, y)) in places.Index())
            Stand(s_Townhouses[(first + i) % s_Townhouses.Length], x, y, 1.05f);
    }

    private void Smoke(SceneObject house, float x, float y)
    {
        // Phases of 0, 1/3 and 2/3 spread the puffs evenly over one cycle, so the smoke does not
        // come in bursts.
        for (var i = 0; i < 3; i++)
        {
            var puff = Attach(house, "smoke", x, y, 0.5f);
            puff.Colour = Colour.White.WithAlpha(0.75f);
            Drift(puff, 18, -44, 4.5f, i / 3f).m_Growth = 1.4f;
        }
    }

    private void AddFence(float x, float y, int count, float size)
    {
        // The step grows with the size, so pieces join at any scale: at 1.2 they are 109.2 apart,
        // at 530, 639.2 and 748.4.
        for (var i = 0; i < count; i++)
            Put(Fence, x + i * 91 * size, y, size);
    }

    /// <summary>Scatters tufts and daisies over the grass of the area.</summary>
    private void Strew(Rect area, int count)
    {
        for (var i = 0; i < count; i++)
        {
            var (x, y) = Scatter(i, area);
            // Tests two points above and one below, so that no plant hangs over the edge of a path
            // or the water.
            if (IsGrass(x - 20, y - 12) && IsGrass(x + 20, y - 12) && IsGrass(x, y + 8))
                Put(i % 3 == 0 ? "daisies" : "tuft", x, y, 1, s_Ground);
        }
    }

    /// <summary>Tells by the colour of the topmost ground triangle whether there is grass.</summary>
    private bool IsGrass(float x, float y)
    {
        // Takes the first mesh found below Root, so the ground must come before any other mesh
        // there.
        var ground = Root.FindBelow<MeshRenderer>(withInactive: true)!.Mesh!;
        var point = Local(x, y);
        var vertices = ground.Vertices;
        // Takes triangles off the end of the list, because later ones are drawn over earlier ones.
        // The loop ends when fewer than three corners are left.
        for (var corners = ground.Corners; corners is [.. var rest, var first, var second, var third]; corners = rest)
        {
            var (a, b, c) = (vertices[first].Position, vertices[second].Position, vertices[third].Position);
            // The sum is 3 or -3 only if the point lies on the same side of all three edges, so
            // either winding works. A point exactly on an edge adds a 0 and falls through to the
            // triangles below. The first corner gives the colour for the whole triangle, and grass
            // means green above red above blue.
            if (Math.Abs(Side(a, b) + Side(b, c) + Side(c, a)) == 3)
                return (Colour)vertices[first].Colour is var colour && colour.G > colour.R && colour.R > colour.B;
        }
        // Outside the ground, or with an empty mesh, there is no grass.
        return false;

        // Sign of the cross product: 1 or -1 for the two sides of the line from a to b, and 0 on
        // it.
        int Side(Vector3 a, Vector3 b) => Math.Sign((b.X - a.X) * (point.Y - a.Y) - (b.Y - a.Y) * (point.X - a.X));
    }
}
