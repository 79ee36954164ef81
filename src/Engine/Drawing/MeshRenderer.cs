namespace Marrowick.Engine;

/// <summary>Draws a mesh at the position of its object.</summary>
public sealed class MeshRenderer : Renderer
{
    public Mesh? Mesh;

    public override Box Bounds => Mesh == null
        ? new Box(Transform.Position, Transform.Position)
        : Mesh.Bounds.Transform(Transform.LocalToWorld);

    internal override void Fill(VertexBatch batch)
    {
        if (Mesh == null)
            return;
        batch.HasBareEdges |= Material == null || Material.Texture == null;
        var run = new DrawRun(Material, null, 0, Mesh.Corners.Length);
        batch.Add(Mesh.Vertices, Mesh.Corners, new(in run), Transform.LocalToWorld, Colour.White);
    }
}
