namespace Marrowick.Engine;

/// <summary>Shows a mesh where its object stands.</summary>
public sealed class MeshRenderer : Renderer
{
    public Mesh? Mesh;

    public override Box Bounds => Mesh == null
        ? new Box(Transform.Position, Transform.Position)
        : Mesh.Bounds.Transform(Transform.LocalToWorld);

    internal override void Fill(VertexBatch batch)
    {
        if (Mesh != null)
            batch.Add(Mesh.Vertices, Mesh.Corners, Transform.LocalToWorld, Material);
    }
}
