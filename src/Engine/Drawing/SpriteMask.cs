namespace Marrowick.Engine;

/// <summary>
/// An invisible sprite that masks renderers according to their <see cref="Renderer.Masking"/>. Soft edges stay soft.
/// Several masks work as one.
/// </summary>
public sealed class SpriteMask : SpriteRenderer
{
    internal override void Fill(VertexBatch batch)
    {
        batch.BeginWorldMask();
        base.Fill(batch);
        batch.EndWorldMask();
    }
}
