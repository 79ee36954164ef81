namespace Marrowick.Game;

/// <summary>What a curved floor does to a transform.</summary>
public struct Projection(ACoordSystem? coordSystemOverride, Projection.Flags flags)
{
    public ACoordSystem? coordSystemOverride = coordSystemOverride;
    public Flags flags = flags;

    [Flags]
    public enum Flags
    {
        AffectNothing = 0,
        AffectPosition = 1,
        AffectScale = 2,
        AffectRotation = 4,
        AffectPositionAndScale = 3,
        AffectPositionAndRotation = 5,
        AffectScaleAndRotation = 6,
        AffectEverything = 7,
    }

    public static Projection Default => new(null, Flags.AffectEverything);
}
