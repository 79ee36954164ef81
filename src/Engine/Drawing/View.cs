using System.Numerics;

namespace Marrowick.Engine;

/// <summary>What a camera asks for when it draws.</summary>
/// <param name="FromWorld">Leads x and y to −1 to 1 within the area, and z to the distance from the camera.</param>
/// <param name="Area">Pixels of the picture, or of the target.</param>
/// <param name="Background">None: what was drawn before stays.</param>
public readonly record struct View(Matrix4x4 FromWorld, Rect Area, Colour? Background)
{
    private const float FarAway = 1e6f;

    /// <summary>What is drawn on, as large as that texture. None: the picture of the window.</summary>
    public Texture? Target { get; init; }

    /// <summary>The part of the world that lies within the area, however near or far.</summary>
    internal Box Seen => Matrix4x4.Invert(FromWorld, out var toWorld)
        ? new Box(new Vector3(-1, -1, -FarAway), new Vector3(1, 1, FarAway)).Transform(toWorld)
        : new Box(new Vector3(-FarAway), new Vector3(FarAway));

    internal float PixelsPerUnit => new Vector3(FromWorld.M12, FromWorld.M22, FromWorld.M32).Length() * Area.Height / 2;
}
