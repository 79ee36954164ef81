using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Drawing parameters of a camera.</summary>
/// <param name="FromWorld">Maps x and y to −1 to 1 within the area, and z to the distance from the camera.</param>
/// <param name="Area">In pixels of the picture or the target.</param>
/// <param name="Background">Null keeps what was drawn before.</param>
public readonly record struct View(Matrix4x4 FromWorld, Rect Area, Colour? Background)
{
    private const float FarAway = 1e6f;

    /// <summary>Texture to draw on, whose size is that of the picture. Null for the window.</summary>
    public Texture? Target { get; init; }

    /// <summary>The visible part of the world, at any depth.</summary>
    internal Box Seen => Matrix4x4.Invert(FromWorld, out var toWorld)
        ? new Box(new Vector3(-1, -1, -FarAway), new Vector3(1, 1, FarAway)).Transform(toWorld)
        : new Box(new Vector3(-FarAway), new Vector3(FarAway));

    internal float PixelsPerUnit => new Vector3(FromWorld.M12, FromWorld.M22, FromWorld.M32).Length() * Area.Height / 2;
}
