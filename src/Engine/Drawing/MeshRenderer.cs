namespace Marrowick.Engine;

/// <summary>Draws a mesh at the position of its object.</summary>
public sealed class MeshRenderer : Renderer
{
    /// <summary>Number of corners from which only the part near the view is drawn.</summary>
    private const int ManyCorners = 1500;

    public Mesh? Mesh;

    private MeshPart? m_Part;

    public override Box Bounds => Mesh == null
        ? new Box(Transform.Position, Transform.Position)
        : Mesh.Bounds.Transform(Transform.LocalToWorld);

    internal override void Fill(VertexBatch batch)
    {
        if (Mesh == null)
            return;
        batch.HasBareEdges |= Material == null || Material.Texture == null;
        var vertices = Mesh.Vertices;
        var corners = Mesh.Corners;
        if (corners.Length >= ManyCorners)
        {
            m_Part ??= new MeshPart();
            m_Part.Follow(Mesh, Transform.LocalToWorld, batch.Seen);
            vertices = m_Part.Vertices;
            corners = m_Part.Corners;
        }
        var run = new DrawRun(Material, null, 0, corners.Length);
        batch.Add(vertices, corners, new(in run), Transform.LocalToWorld, Colour.White);
    }
}
