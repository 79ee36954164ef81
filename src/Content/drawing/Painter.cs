using System.Numerics;
using System.Runtime.InteropServices;
using System.Xml.Linq;
using Marrowick.Engine;
using SkiaSharp;
using Svg.Skia;

namespace Marrowick.Content;

/// <summary>Turns drawings into pixels.</summary>
internal static class Painter
{
    /// <summary>How far a drawing may reach from its origin.</summary>
    private const int Reach = 2048;

    /// <summary>How far lines may reach beyond the shapes that they surround.</summary>
    private const int Line = 40;

    /// <summary>Clear pixels around a picture, so that its edge stays smooth when it is turned or scaled.</summary>
    private const int Margin = 2;

    /// <summary>
    /// Pictures begin at such steps from their origin, and lie so on their sheet. Shown at half or a quarter of their
    /// size, their pixels then meet those of the screen.
    /// </summary>
    private const int Step = 4;

    public static DrawnPicture Draw(Drawing drawing)
    {
        var document = new XElement(drawing.Document);
        document.SetAttributeValue("viewBox", $"{-Reach} {-Reach} {2 * Reach} {2 * Reach}");
        document.SetAttributeValue("width", 2 * Reach);
        document.SetAttributeValue("height", 2 * Reach);
        using var svg = new SKSvg();
        svg.FromSvg(document.ToString(SaveOptions.DisableFormatting));

        var area = drawing.Area is { } exact
            ? PixelsOf(exact, drawing.Density, 1)
            : PixelsOf(FindShapes(svg), drawing.Density, Step);
        using var canvas = new SKBitmap(new SKImageInfo(area.Width, area.Height, SKColorType.Bgra8888));
        using (var pen = new SKCanvas(canvas))
        {
            pen.Translate(-area.Left, -area.Top);
            pen.Scale(drawing.Density);
            pen.Translate(-Reach, -Reach);
            pen.DrawPicture(svg.Picture);
        }
        var whole = canvas.Info.Rect;
        var part = drawing.Area is null ? FindPaint(canvas) : whole;
        if (part.IsEmpty || !whole.Contains(part))
            throw new InvalidDataException($"The drawing {drawing.Name} is empty, or its lines are too wide.");
        return Cut(canvas, part, area.Location);
    }

    /// <summary>Counted from the drawing's origin.</summary>
    private static SKRectI PixelsOf(Rect area, float density, int step)
    {
        var (min, max) = (area.Min * density / step, area.Max * density / step);
        var steps = SKRectI.Ceiling(new SKRect(min.X, min.Y, max.X, max.Y), outwards: true);
        return new SKRectI(steps.Left * step, steps.Top * step, steps.Right * step, steps.Bottom * step);
    }

    private static Rect FindShapes(SKSvg svg)
    {
        // The last child is the group that holds the drawing.
        if (!svg.TryEnsureRetainedSceneGraph(out var scene) || scene?.Root?.Children is not [.., var all])
            return default;
        var bounds = all.GeometryBounds;
        return new Rect(bounds.Left - Line, bounds.Top - Line, bounds.Width + 2 * Line, bounds.Height + 2 * Line);
    }

    private static SKRectI FindPaint(SKBitmap canvas)
    {
        var paint = SKRectI.Empty;
        var pixels = MemoryMarshal.Cast<byte, uint>(canvas.GetPixelSpan());
        for (var y = 0; y < canvas.Height; y++)
        {
            var row = pixels.Slice(y * canvas.Width, canvas.Width);
            var first = row.IndexOfAnyExcept(0u);
            if (first < 0)
                continue;
            var line = new SKRectI(first, y, row.LastIndexOfAnyExcept(0u) + 1, y + 1);
            paint = paint.IsEmpty ? line : SKRectI.Union(paint, line);
        }
        if (paint.IsEmpty)
            return paint;
        paint.Inflate(Margin, Margin);
        return PixelsOf(new Rect(paint.Left, paint.Top, paint.Width, paint.Height), 1, Step);
    }

    private static DrawnPicture Cut(SKBitmap canvas, SKRectI part, SKPointI place)
    {
        var picture = new Picture(part.Width, part.Height);
        var pixels = MemoryMarshal.Cast<byte, PackedColour>(canvas.GetPixelSpan());
        for (var y = 0; y < part.Height; y++)
        {
            pixels.Slice((part.Top + y) * canvas.Width + part.Left, part.Width)
                .CopyTo(picture.Pixels.AsSpan((part.Height - 1 - y) * part.Width));
        }
        return new DrawnPicture(picture, new Vector2(-place.X - part.Left, place.Y + part.Bottom));
    }
}
