namespace Marrowick.Engine;

/// <summary>
/// A sprite that is not seen itself. Where it is opaque, it shows or hides what takes part by its
/// <see cref="Renderer.Masking"/>; soft edges stay soft. Several masks work as one.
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
