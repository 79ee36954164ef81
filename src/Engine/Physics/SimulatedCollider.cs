/*
 * Builds the fixtures that represent a collider on its SimulatedBody and keeps them in line with
 * the scene. The constructor only links the objects; the fixtures appear at the first Follow,
 * which Simulation calls before each step. Follow converts the outlines into body space, compares
 * them with those that the fixtures were built from, and builds them again when shape or surface
 * differs. Movement of the body alone therefore keeps the fixtures.
 */
using nkast.Aether.Physics2D.Collision.Shapes;
using nkast.Aether.Physics2D.Common;
using nkast.Aether.Physics2D.Common.Decomposition;
using nkast.Aether.Physics2D.Dynamics;
using PhysicsShape = nkast.Aether.Physics2D.Collision.Shapes.Shape;
using Vector2 = System.Numerics.Vector2;

namespace Marrowick.Engine;

/// <summary>
/// The physics library's counterpart of a collider: shapes on a body, created again when the collider changes.
/// </summary>
internal sealed class SimulatedCollider
{
    /// <summary>Tolerance for rounding errors of rotating objects far from the origin, in world units.</summary>
    private const float Tolerance = 0.001f;

    /// <summary>
    /// In square world units, such as a square with sides of 0.001. Smaller closed outlines get no
    /// shape.
    /// </summary>
    private const float SmallestArea = 0.000001f;

    private readonly List<Fixture> m_Fixtures = [];

    /// <summary>Points of all outlines, in the space of the body.</summary>
    private readonly List<Vector2> m_Points = [];
    private readonly List<Vector2> m_NewPoints = [];
    /// <summary>
    /// The values that the present fixtures were created with; a change means building them again.
    /// </summary>
    private (bool IsTrigger, float Bounce, float Friction) m_Surface;

    /// <summary>Version of its only outline; 0 when it has several.</summary>
    private int m_Version;

    /// <param name="number">Unique number.</param>
    public SimulatedCollider(Collider collider, SimulatedBody body, int number)
    {
        (Collider, Body, Number) = (collider, body, number);
        // Marks the collider as added: Simulation passes over those that have a counterpart.
        collider.Simulated = this;
    }

    public Collider Collider { get; }

    public SimulatedBody Body { get; }

    public int Number { get; }

    /// <summary>Called before a step: applies changes by code to the simulation.</summary>
    public void Follow()
    {
        // Only static bodies are moved here; Simulation has already moved those with a RigidBody.
        var stands = Body.Rigid is null && !Body.FollowPlace();
        var outlines = Collider.PlaceOutlines();
        var surface = (Collider.IsTrigger, Collider.Bounce, Collider.Friction);
        var version = outlines is [var only] ? only.Version : 0;
        if (stands && version > 0 && version == m_Version && surface == m_Surface)
            return;
        m_Version = version;
        TakePoints(outlines);
        // m_Points changes only when fixtures are built, so slow changes add up until they pass
        // the tolerance.
        if (m_Surface == surface && IsUnchanged())
            return;
        // Must come before AddShapes, as Add reads it for each fixture.
        m_Surface = surface;
        m_Points.Clear();
        m_Points.AddRange(m_NewPoints);
        Clear();
        var first = 0;
        foreach (var outline in outlines)
        {
            AddShapes(outline, [.. m_Points.GetRange(first, outline.Points.Length)]);
            // The extra 1 skips the separator after each outline: outlines of 4 and 3 points start
            // at 0 and 5.
            first += outline.Points.Length + 1;
        }
        Body.MarkMass();
    }

    public void Remove()
    {
        Clear();
        Collider.Simulated = null;
        // A static body was created for this collider alone. One with a RigidBody can carry
        // several colliders, and Simulation removes it.
        if (Body.Rigid is null)
            Body.Remove();
    }

    private void Clear()
    {
        foreach (var fixture in m_Fixtures)
            Body.Body.Remove(fixture);
        m_Fixtures.Clear();
    }

    private void TakePoints(List<ColliderOutline> outlines)
    {
        m_NewPoints.Clear();
        // Turning by the negative angle undoes the body's rotation. With a body at (2, 1) turned
        // by 90 degrees, the point (2, 3) lies (0, 2) away and becomes (2, 0).
        var (origin, turn) = (Body.Body.Position.FromPhysics(), Complex.FromAngle(-Body.Body.Rotation));
        foreach (var outline in outlines)
        {
            foreach (var point in outline.Points)
            {
                var (x, y) = (point.X - origin.X, point.Y - origin.Y);
                m_NewPoints.Add(new Vector2(x * turn.R - y * turn.i, x * turn.i + y * turn.R));
            }
            // Separates the outlines in the list, and includes the radius of a circle.
            m_NewPoints.Add(new Vector2(outline.Radius, outline.IsClosed ? 1 : 0));
        }
    }

    private bool IsUnchanged()
    {
        if (m_Points.Count != m_NewPoints.Count)
            return false;
        for (var i = 0; i < m_Points.Count; i++)
        {
            // The negated comparison also counts NaN as a change.
            if (!(Vector2.DistanceSquared(m_Points[i], m_NewPoints[i]) < Tolerance * Tolerance))
                return false;
        }
        return true;
    }

    private void AddShapes(ColliderOutline outline, Vector2[] points)
    {
        if (points.Length == 1)
        {
            if (outline.Radius > 0)
                Add(new CircleShape(outline.Radius, 1) { Position = points[0].ToPhysics() });
        }
        else if (outline.IsClosed)
        {
            AddArea(new Vertices(points.Select(PhysicsVectors.ToPhysics)));
        }
        else
        {
            for (var i = 0; i + 1 < points.Length; i++)
                AddEdge(points, i);
        }
    }

    private void AddArea(Vertices corners)
    {
        corners.ForceCounterClockWise();
        if (corners.GetArea() < SmallestArea)
            return;
        if (!corners.IsSimple())
        {
            Log.ErrorOnce($"Nothing bumps into {Collider}: its outline crosses itself.");
            return;
        }
        if (corners.Count <= nkast.Aether.Physics2D.Settings.MaxPolygonVertices && corners.IsConvex())
        {
            Add(new PolygonShape(corners, 1));
            return;
        }
        // The library's polygons must be convex and have a limited number of corners, so an
        // L-shaped outline, for example, becomes several fixtures.
        foreach (var part in Triangulate.ConvexPartition(corners, TriangulationAlgorithm.Bayazit, true, 0.001f, false))
            Add(new PolygonShape(part, 1));
    }

    /// <summary>
    /// Adds an edge together with its neighbours, so that objects slide smoothly over the points between edges.
    /// </summary>
    private void AddEdge(Vector2[] points, int place)
    {
        // For points 0 to 3, place 1 gives the edge from 1 to 2 with 0 and 3 as neighbours. The
        // first and last edges lack the neighbour beyond the end.
        var edge = new EdgeShape(points[place].ToPhysics(), points[place + 1].ToPhysics());
        if (place > 0)
            (edge.HasVertex0, edge.Vertex0) = (true, points[place - 1].ToPhysics());
        if (place + 2 < points.Length)
            (edge.HasVertex3, edge.Vertex3) = (true, points[place + 2].ToPhysics());
        Add(edge);
    }

    private void Add(PhysicsShape shape)
    {
        var fixture = new Fixture(shape)
        {
            Tag = this, IsSensor = m_Surface.IsTrigger, Restitution = m_Surface.Bounce, Friction = m_Surface.Friction,
        };
        Body.Body.Add(fixture);
        m_Fixtures.Add(fixture);
    }
}
