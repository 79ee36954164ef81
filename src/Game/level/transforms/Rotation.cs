namespace Marrowick.Game;

/// <summary>Rotation around the axis that points out of the screen.</summary>
public record struct Rotation
{
    public float degrees;

    public Rotation(float degrees) => this.degrees = degrees;

    public static Rotation Identity => default;

    public static Rotation operator +(Rotation a, Rotation b) => new(a.degrees + b.degrees);

    public static Rotation operator -(Rotation a, Rotation b) => new(a.degrees - b.degrees);
}
