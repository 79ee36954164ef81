using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// The part of the window that the picture fills. A desktop may force any shape on a window; what the picture cannot
/// fill has the colour of its surround. Pixels, the origin is the lower left corner.
/// </summary>
/// <param name="Density">Pixels for each unit in which the desktop gives positions.</param>
internal readonly record struct WindowArea(int WindowWidth, int WindowHeight, float Density)
{
    public const float Narrowest = 4f / 3;
    public const float Widest = 20f / 9;

    public int Width => Math.Min(WindowWidth, (int)MathF.Round(WindowHeight * Widest));

    public int Height => Math.Min(WindowHeight, (int)MathF.Round(WindowWidth / Narrowest));

    public int Left => (WindowWidth - Width) / 2;

    public int Bottom => (WindowHeight - Height) / 2;

    /// <summary>The pixel of the picture under a point of the desktop, which counts from the upper left.</summary>
    public Vector2 ToPicture(float x, float y) =>
        new(MathF.Floor(x * Density) - Left, WindowHeight - 1 - MathF.Floor(y * Density) - Bottom);

    /// <summary>The way back: the upper left corner and the size, in the units of the desktop.</summary>
    public Rect ToDesktop(Rect picture) => new(
        (picture.X + Left) / Density, (WindowHeight - Bottom - picture.Max.Y) / Density,
        picture.Width / Density, picture.Height / Density);
}
