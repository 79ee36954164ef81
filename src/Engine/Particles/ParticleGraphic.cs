namespace Marrowick.Engine;

/// <summary>
/// Shows on a canvas what the <see cref="ParticleEmitter"/> on its object sends out. That must not send it into the world.
/// </summary>
public sealed class ParticleGraphic : CanvasElement
{
    /// <summary>Particles never rest.</summary>
    private protected override bool IsOutdated => true;

    protected override void Fill(Shape shape)
    {
        var emitter = GetComponent<ParticleEmitter>();
        if (emitter is { IsGone: false })
            emitter.Fill(shape, Material, Canvas.UnitsPerWorldUnit);
    }
}
