namespace Marrowick.Engine;

/// <summary>
/// Draws the particles of the <see cref="ParticleEmitter"/> on the same object on a canvas. The emitter must not use
/// world space.
/// </summary>
public sealed class ParticleGraphic : CanvasElement
{
    /// <summary>The mesh changes in each frame.</summary>
    private protected override bool IsOutdated => true;

    protected override void Fill(Shape shape)
    {
        var emitter = GetComponent<ParticleEmitter>();
        if (emitter is { IsGone: false })
            emitter.Fill(shape, Material, Canvas.UnitsPerWorldUnit);
    }
}
