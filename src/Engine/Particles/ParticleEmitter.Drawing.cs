/*
 * Turns the current particles into rectangles along two paths: Fill(VertexBatch) collects them in
 * m_Drawn and places them with FromParticles, while ParticleGraphic passes its own shape and unit.
 * Both end in Add, which derives sprite, size and colour from the particle's age. Bounds estimates
 * the area of the same particles in world space.
 */
using System.Numerics;

namespace Marrowick.Engine;

public sealed partial class ParticleEmitter
{
    private readonly Shape m_Drawn = new();

    public override Box Bounds
    {
        get
        {
            if (Count == 0)
                return new Box(Transform.Position, Transform.Position);
            var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
            for (var i = 0; i < Count; i++)
            {
                ref readonly var particle = ref m_Particles[i];
                var sprite = PictureOf(particle);
                // Uses the whole diagonal, not half, because a particle can turn about a pivot at
                // the sprite's corner.
                var reach = new Vector2((sprite == null ? 1 : sprite.Size.Length()) * SizeOf(particle));
                min = Vector2.Min(min, particle.Place - reach);
                max = Vector2.Max(max, particle.Place + reach);
            }
            return new Box(new Vector3(min, 0), new Vector3(max, 0)).Transform(FromParticles);
        }
    }

    /// <summary>Particles in world space use the z position of their emitter.</summary>
    private Matrix4x4 FromParticles =>
        IsInWorld ? Matrix4x4.CreateTranslation(0, 0, Transform.Position.Z) : Transform.LocalToWorld;

    internal override void Fill(VertexBatch batch)
    {
        if (Count == 0)
            return;
        // The shape is reused, so the rectangles of the previous call must go first.
        m_Drawn.Clear();
        Fill(m_Drawn, Material, 1);
        batch.Add(m_Drawn, FromParticles, Colour.White);
    }

    /// <param name="unit">Length of a world unit in the units of the shape.</param>
    internal void Fill(Shape shape, Material? material, float unit)
    {
        for (var i = 0; i < Count; i++)
            Add(m_Particles[i], shape, material, unit);
    }

    private void Add(in Particle particle, Shape shape, Material? material, float unit)
    {
        var sprite = PictureOf(particle);
        var size = sprite == null ? Vector2.One : sprite.Size;
        // The lower left corner relative to the pivot, so the pivot lands on the particle's place
        // and rotation turns about it.
        var low = sprite == null ? -size / 2 : -sprite.Pivot / sprite.PixelsPerUnit;
        shape.Use(material, sprite == null ? null : sprite.Texture);
        // Taken before the rectangle is added, so that Place starts at this particle's vertices.
        var first = shape.Vertices.Length;
        shape.AddRectangle(
            new Rect(low.X, low.Y, size.X, size.Y),
            sprite == null ? default : sprite.TexturePoints,
            ColourOverLife.At(particle.Share));

        // Applied from left to right: size and angle act about the pivot before the move, and unit
        // comes last to scale the place as well.
        var turn = Matrix3x2.CreateScale(SizeOf(particle))
            * Matrix3x2.CreateRotation(float.DegreesToRadians(particle.Angle))
            * Matrix3x2.CreateTranslation(particle.Place) * Matrix3x2.CreateScale(unit);
        shape.Place(first, turn);
    }

    private float SizeOf(in Particle particle) =>
        SizeOverLife is null ? particle.Size : particle.Size * SizeOverLife.At(particle.Share);

    /// <summary>
    /// Wraps round after the last sprite: with 3 sprites, Picture 2, age 0.5 and 4 sprites per
    /// second, (2 + 2) % 3 gives 1.
    /// </summary>
    private Sprite? PictureOf(in Particle particle) => Sprites.Length == 0
        ? null
        : Sprites[(particle.Picture + (int)(particle.Age * SpritesPerSecond)) % Sprites.Length];
}
