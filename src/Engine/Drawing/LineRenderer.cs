using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Draws a line through a list of points, such as a path.</summary>
public sealed class LineRenderer : Renderer
{
    /// <summary>Longest mitred corner, in half widths. Sharper ones are cut off.</summary>
    private const float LongestCorner = 3;

    /// <summary>In the object's space.</summary>
    public List<Vector3> Points = [];

    public float Width = 0.1f;

    public Colour Colour = Colour.White;

    /// <summary>Connects the last point to the first.</summary>
    public bool IsClosed;

    private readonly Shape m_Shape = new();

    public override Box Bounds
    {
        get
        {
            FillShape();
            return m_Shape.BoundsFor(Transform);
        }
    }

    internal override void Fill(VertexBatch batch)
    {
        FillShape();
        batch.HasBareEdges |= Material == null || Material.Texture == null;
        batch.Add(m_Shape, Transform.LocalToWorld, Colour);
    }

    private void FillShape()
    {
        m_Shape.Clear();
        m_Shape.Use(Material, null);
        if (Points.Count < 2)
            return;
        var last = IsClosed ? Points.Count : Points.Count - 1;
        for (var i = 0; i <= last; i++)
        {
            var side = SideAt(i);
            var point = Points[i % Points.Count];
            var along = i / (float)last;
            var first = m_Shape.Add(new Vertex(point - side, new Vector2(along, 0), Colour.White));
            m_Shape.Add(new Vertex(point + side, new Vector2(along, 1), Colour.White));
            if (i == 0)
                continue;
            m_Shape.AddTriangle(first - 2, first - 1, first + 1);
            m_Shape.AddTriangle(first - 2, first + 1, first);
        }
    }

    /// <summary>Returns the offset from a point to the edge of the line.</summary>
    private Vector3 SideAt(int place)
    {
        var (before, after) = (WayFrom(place - 1), WayFrom(place));
        if (before == Vector2.Zero)
            before = after;
        if (after == Vector2.Zero)
            after = before;
        var middle = before + after;
        middle = middle.LengthSquared() < 1e-6f ? before : Vector2.Normalize(middle);
        var reach = Math.Min(1 / Math.Max(Vector2.Dot(middle, before), 1e-3f), LongestCorner);
        return new Vector3(-middle.Y, middle.X, 0) * (reach * Width / 2);
    }

    /// <summary>Returns the direction from a point to the next one, or zero when there is none.</summary>
    private Vector2 WayFrom(int place)
    {
        if (!IsClosed && (place < 0 || place >= Points.Count - 1))
            return Vector2.Zero;
        var from = Points[(place + Points.Count) % Points.Count];
        var way = (Points[(place + 1) % Points.Count] - from).AsVector2();
        return way == Vector2.Zero ? way : Vector2.Normalize(way);
    }
}
