namespace Marrowick.Game;

/// <summary>Coordinate system that projects an entity onto the drawn floor, and which properties it affects.</summary>
public struct Projection(ACoordSystem? coordSystemOverride, Projection.Flags flags)
{
    /// <summary>Null for that of the nearest ancestor.</summary>
    public ACoordSystem? coordSystemOverride = coordSystemOverride;

    public Flags flags = flags;

    [Flags]
    public enum Flags
    {
        AffectNothing = 0,
        AffectPosition = 1,
        AffectScale = 2,
        AffectPositionAndScale = 3,
        AffectRotation = 4,
        AffectPositionAndRotation = 5,
        AffectScaleAndRotation = 6,
        AffectEverything = 7,
    }

    public static Projection Default => new(null, Flags.AffectEverything);

    public readonly bool Affects(Flags aspect) => (flags & aspect) != 0;
}
