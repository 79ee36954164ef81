using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// The part of the window that the picture fills. The desktop may force any shape on a window; the rest shows the
/// surround colour. In pixels from the lower left corner.
/// </summary>
/// <param name="Density">Pixels per desktop unit.</param>
internal readonly record struct WindowArea(int WindowWidth, int WindowHeight, float Density)
{
    public const float Narrowest = 4f / 3;
    public const float Widest = 20f / 9;

    public int Width => Math.Min(WindowWidth, (int)MathF.Round(WindowHeight * Widest));

    public int Height => Math.Min(WindowHeight, (int)MathF.Round(WindowWidth / Narrowest));

    public int Left => (WindowWidth - Width) / 2;

    public int Bottom => (WindowHeight - Height) / 2;

    /// <summary>Converts a desktop position, measured from the upper left, to a pixel of the picture.</summary>
    public Vector2 ToPicture(float x, float y) =>
        new(MathF.Floor(x * Density) - Left, WindowHeight - 1 - MathF.Floor(y * Density) - Bottom);

    /// <summary>Converts back to desktop units: the upper left corner and the size.</summary>
    public Rect ToDesktop(Rect picture) => new(
        (picture.X + Left) / Density, (WindowHeight - Bottom - picture.Max.Y) / Density,
        picture.Width / Density, picture.Height / Density);
}
