/*
 * Holds an image in one array, bottom row first, and writes it as a PNG, whose rows run from the
 * top.
 */
using StbImageWriteSharp;

namespace Marrowick.Engine;

/// <summary>Pixels, row by row from the bottom.</summary>
public sealed class Picture(int width, int height)
{
    public int Width { get; } = width;

    public int Height { get; } = height;

    /// <summary>
    /// Starts as zero bytes, alpha included, because array elements skip the constructor and its
    /// default alpha of 255.
    /// </summary>
    public PackedColour[] Pixels { get; } = new PackedColour[width * height];

    /// <summary>Pixel at a position from the lower left corner.</summary>
    public PackedColour this[int x, int y] => Pixels[y * Width + x];

    /// <summary>Creates the folder if necessary.</summary>
    public void SavePng(string path)
    {
        var rows = new byte[Pixels.Length * 4];
        var next = 0;
        // Starts with the last row, which is the top one; counting upwards would save the image
        // upside down.
        for (var y = Height - 1; y >= 0; y--)
        {
            foreach (var pixel in Pixels.AsSpan(y * Width, Width))
            {
                (rows[next], rows[next + 1], rows[next + 2], rows[next + 3]) = (pixel.R, pixel.G, pixel.B, pixel.A);
                next += 4;
            }
        }
        // A bare file name has no folder part, so the path is made absolute first.
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        // Replaces an existing file.
        using var file = File.Create(path);
        new ImageWriter().WritePng(rows, Width, Height, ColorComponents.RedGreenBlueAlpha, file);
    }
}
