/*
 * Builds a curved floor, a navigation grid on it and a TestNavGrid that gets the grid, a walker
 * and a destination marker. Furnish shapes the floor through Curve before it converts any points,
 * then lays out grid lines and dots from the same Lines helper, so the dots show where the grid
 * lines cross. The grid, dots and figures are children of the floor and share its local space,
 * while the walking component sits on the screen's object.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Floor with curved edges, on which a figure walks towards the pressed pointer.</summary>
internal sealed class TestWalkScene() : ToolScene("TestWalk", "Walk")
{
    /// <summary>
    /// The floor is 8 by 4 units, which makes 16 by 8 cells.
    /// </summary>
    private const float HalfWidth = 4, HalfHeight = 2, Cell = 0.5f;

    protected override bool HasWorld => true;

    public override void Add(ToolPage page, ContentBuild build) { }

    protected override void Furnish(Pane page, ToolScreen screen, ContentBuild build)
    {
        page.Label("Hold the pointer somewhere on the floor.", TextStyle.Body, new Rect(30, 920, 1540, 50));
        var world = new TestWorld();
        World.Add(world.Stage);
        world.ComeNearerOnWideScreens();
        // Shows developers where the centre is.
        var middle = world.Node("Middle");
        middle.Show(build.Kit.SpriteOf("icon-pot"), 4);
        world.Stage.AddComponent<EditorAssetsActivator>().m_RootToActivate = middle;
        var floor = world.Node("Floor").AddComponent<CurvedCoordSystem>();
        // The corners have to be set before the loop below, because ConvertLocalPoint works with
        // the floor's shape.
        Curve(floor);
        var grid = SceneObject.Draft("Grid", floor.SceneObject).AddComponent<NavGrid>();
        // Lines start at 0 but the floor is centred on its origin, so the grid moves to the lower
        // left corner.
        grid.Transform.LocalPosition = new Vector3(-HalfWidth, -HalfHeight, 0);
        grid.SetLocalPositions(Lines(2 * HalfWidth), Lines(2 * HalfHeight));
        grid.m_CoordSystem = floor;
        // Blocks some cells as an obstacle to walk around.
        grid.BlockLayersForGridArea(NavGrid.kAllLayers, new NavGridArea(6, 2, 3, 4));

        // Makes 17 times 9, so 153 dots, one for each crossing of lines.
        foreach (var x in Lines(2 * HalfWidth))
        {
            foreach (var y in Lines(2 * HalfHeight))
            {
                // Subtracts the half sizes for the same reason as the grid's offset, then turns
                // the flat point into its place on the curved floor.
                var point = floor.ConvertLocalPoint(new Vector3(x - HalfWidth, y - HalfHeight, 0), 0);
                var dot = SceneObject.Draft("Dot", floor.SceneObject);
                (dot.Transform.LocalPosition, dot.Transform.LocalScale) = (point.position, new Vector3(0.25f));
                dot.Show(build.Kit.SpriteOf("icon-plus"), 1);
            }
        }
        var walker = screen.SceneObject.AddComponent<TestNavGrid>();
        walker.m_NavGrid = grid;
        walker.m_DestinationMarker = Show("Destination", "icon-check", 2);
        walker.m_Pimsy = Show("Walker", "icon-smile", 3);
        (walker.m_WalkSpeed, walker.m_PimsyScale) = (3, 1);

        SceneObject Show(string name, string drawing, int order)
        {
            var made = SceneObject.Draft(name, floor.SceneObject);
            made.Show(build.Kit.SpriteOf(drawing), order);
            return made;
        }
    }

    /// <summary>
    /// Returns positions from 0 to the length in steps of Cell, with both ends included, hence the
    /// added 1. A length of 8 gives 17 values, 0 to 8. The cast drops a remainder, so a length that
    /// is not a multiple of Cell ends before its edge.
    /// </summary>
    private static float[] Lines(float length) =>
        [.. Enumerable.Range(0, (int)(length / Cell) + 1).Select(static i => i * Cell)];

    /// <summary>Makes the floor higher in the middle and narrower at the back.</summary>
    private static void Curve(CurvedCoordSystem floor)
    {
        // The back edge runs from -3.2 to 3.2 while the front runs from -4 to 4. The rise lifts
        // the inner points of both these edges by 0.6.
        const float back = 0.8f, rise = 0.6f;
        // Corners go round from back left to back right, front right and front left. They come
        // first, because the control points and up vectors below are calculated from them.
        floor.CoordSysHalfExtent = new Vector2(HalfWidth, HalfHeight);
        (floor.Pt1, floor.Pt2) = (At(-HalfWidth * back, HalfHeight), At(HalfWidth * back, HalfHeight));
        (floor.Pt3, floor.Pt4) = (At(HalfWidth, -HalfHeight), At(-HalfWidth, -HalfHeight));
        (floor.CPt1, floor.CPt2) = (Between(floor.Pt1, floor.Pt2, 1, rise), Between(floor.Pt1, floor.Pt2, 2, rise));
        (floor.CPt3, floor.CPt4) = (Between(floor.Pt2, floor.Pt3, 1, 0), Between(floor.Pt2, floor.Pt3, 2, 0));
        (floor.CPt5, floor.CPt6) = (Between(floor.Pt3, floor.Pt4, 1, rise), Between(floor.Pt3, floor.Pt4, 2, rise));
        (floor.CPt7, floor.CPt8) = (Between(floor.Pt4, floor.Pt1, 1, 0), Between(floor.Pt4, floor.Pt1, 2, 0));
        // Each up vector point is its corner moved up by 4, the full height of the floor.
        var up = new Vector3(0, 2 * HalfHeight, 0);
        (floor.UpVectorPt1, floor.UpVectorPt2) = (floor.Pt1 + up, floor.Pt2 + up);
        (floor.UpVectorPt3, floor.UpVectorPt4) = (floor.Pt3 + up, floor.Pt4 + up);

        static Vector3 At(float x, float y) => new(x, y, 0);

        // Gives a control point one or two thirds along an edge, lifted by rise. For the first on
        // the back edge that is about -1.07, 2.6. With a rise of 0 the point stays on the line, so
        // the side edges remain straight.
        static Vector3 Between(Vector3 from, Vector3 to, int third, float rise) =>
            Vector3.Lerp(from, to, third / 3f) + new Vector3(0, rise, 0);
    }
}
