/*
 * Puts a mesh into the vertex batch whole while it has few corners. From ManyCorners on, a
 * MeshPart is updated first, then the MeshPicture gets the first try at adding it, and the part's
 * own triangles go in if it declines. Both helpers are created on first use and kept between
 * calls.
 */
namespace Marrowick.Engine;

/// <summary>Draws a mesh at the position of its object.</summary>
public sealed class MeshRenderer : Renderer
{
    /// <summary>Number of corners from which only the part near the view is drawn, or its picture.</summary>
    private const int ManyCorners = 1500;

    public Mesh? Mesh;

    private MeshPart? m_Part;
    private MeshPicture? m_Picture;

    public override Box Bounds => Mesh == null
        ? new Box(Transform.Position, Transform.Position)
        : Mesh.Bounds.Transform(Transform.LocalToWorld);

    internal override void Fill(VertexBatch batch)
    {
        if (Mesh == null)
            return;
        // A mesh with 1499 corners goes in whole; one with 1500 takes the longer route.
        if (Mesh.Corners.Length < ManyCorners)
        {
            Add(Mesh.Vertices, Mesh.Corners, batch);
            return;
        }
        m_Part ??= new MeshPart();
        // Must come before TryAdd, which receives the part, and before the fallback, which reads
        // its vertices.
        m_Part.Follow(Mesh, Transform.LocalToWorld, batch.Seen);
        m_Picture ??= new MeshPicture();
        if (!m_Picture.TryAdd(batch, this, m_Part))
            Add(m_Part.Vertices, m_Part.Corners, batch);
    }

    internal void Add(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<int> corners, VertexBatch batch)
    {
        // Or-ing keeps a flag that an earlier addition to the batch has set.
        batch.HasBareEdges |= Material == null || Material.Texture == null;
        var run = new DrawRun(Material, null, 0, corners.Length);
        batch.Add(vertices, corners, new(in run), Transform.LocalToWorld, Colour.White);
    }

    private protected override void Switched()
    {
        base.Switched();
        // The freed object stays in the field, so a later Fill uses it again.
        if (!IsOn)
            m_Picture?.Free();
    }
}
