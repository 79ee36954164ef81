using System.Globalization;
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Renders the glyph atlas of a font and collects its metrics, so that the game needs no font files.</summary>
internal static class FontMaker
{
    /// <summary>Pixels per font size. Letters stay sharp up to about three times this size.</summary>
    private const int Density = 64;

    /// <summary>Pixels around each glyph for contours and shadows of up to a sixth of the font size.</summary>
    private const int Reach = 10;

    private const int SheetWidth = 512;

    /// <summary>Free pixels above and below each row, so that the mipmaps of small text never mix two rows.</summary>
    private const int Gap = 8;

    /// <summary>Leaves out combining accents.</summary>
    private static readonly IEnumerable<char> s_Letters =
        from code in Enumerable.Range(' ', '\u2300')
        let letter = (char)code
        where char.GetUnicodeCategory(letter) is not (UnicodeCategory.NonSpacingMark or UnicodeCategory.Control)
        select letter;

    /// <param name="files">
    /// Font files in order of preference: glyphs that the first one lacks come from the next.
    /// </param>
    public static Font Make(params string[] files)
    {
        var opened = files.Select(file => new FontFile(file)).ToArray();
        var letters = new List<(char Letter, FontFile File)> { (Font.Box, opened[0]) };
        foreach (var letter in s_Letters)
        {
            if (Array.Find(opened, file => file.Has(letter)) is { } file)
                letters.Add((letter, file));
        }
        var outlines = letters.Select(entry => entry.File.OutlineOf(entry.Letter)).ToArray();
        var glyphs = letters.Select((entry, i) => new Glyph
        {
            Letter = entry.Letter,
            Advance = entry.File.AdvanceOf(entry.Letter),
            Shape = outlines[i].Bounds,
        }).ToArray();
        var sheet = Draw(outlines, glyphs);
        var measures = opened[0].Measures with { Density = Density, Reach = Reach };
        var font = new Font(measures, glyphs, Kern(letters, glyphs), sheet);
        Array.ForEach(opened, file => file.Dispose());
        return font;
    }

    /// <summary>Blanks keep their width: some of the files nearly close the gap before a V.</summary>
    private static short[] Kern(List<(char Letter, FontFile File)> letters, Glyph[] glyphs)
    {
        var kerning = new short[glyphs.Length * glyphs.Length];
        foreach (var group in Enumerable.Range(1, glyphs.Length - 1).GroupBy(i => letters[i].File))
        {
            var places = group.ToArray();
            var followers = places.Select(i => letters[i].Letter).ToArray();
            foreach (var left in places.Where(i => glyphs[i].Shape.Width > 0))
            {
                var advances = group.Key.AdvancesBefore(letters[left].Letter, followers);
                for (var i = 0; i < places.Length; i++)
                {
                    var more = advances[i] - glyphs[left].Advance;
                    kerning[left * glyphs.Length + places[i]] = (short)MathF.Round(more * 1000);
                }
            }
        }
        return kerning;
    }

    /// <summary>Draws the atlas, and sets the position of each glyph.</summary>
    private static Texture Draw(LetterOutline[] outlines, Glyph[] glyphs)
    {
        var storeys = Enumerable.Range(0, Engine.Font.Channels).Select(_ => new SheetPacker(SheetWidth)).ToArray();
        var areas = new Rect[glyphs.Length];
        var places = new int[glyphs.Length];
        foreach (var i in Enumerable.Range(0, glyphs.Length).OrderByDescending(i => glyphs[i].Shape.Height))
        {
            if (glyphs[i].Shape.Width == 0)
                continue;
            var (width, height) = (Room(glyphs[i].Shape.Width), Room(glyphs[i].Shape.Height));
            places[i] = Enumerable.Range(0, storeys.Length).MinBy(storey => storeys[storey].Height);
            var (x, y) = storeys[places[i]].Place(width, height);
            areas[i] = new Rect(x, y, width, height);
        }

        var sheetHeight = storeys.Max(storey => storey.Height) + 2 * Gap;
        for (var i = 0; i < glyphs.Length; i++)
        {
            areas[i].Y += places[i] * sheetHeight + Gap;
            glyphs[i].SheetPlace = areas[i].Min + new Vector2(Reach + 1);
        }
        var depths = new byte[SheetWidth * sheetHeight * storeys.Length];
        Parallel.For(0, glyphs.Length, i => Draw(outlines[i], glyphs[i], areas[i], depths));
        return Engine.Font.MakeSheet(SheetWidth, sheetHeight, depths);
    }

    private static int Room(float length) => (int)MathF.Ceiling(length * Density) + 2 * (Reach + 1);

    private static void Draw(LetterOutline outline, Glyph glyph, Rect area, byte[] depths)
    {
        for (var y = (int)area.Y; y < (int)area.Max.Y; y++)
        {
            var near = outline.Near(PointAt(0, y).Y, (Reach + 0.5f) / Density);
            for (var x = (int)area.X; x < (int)area.Max.X; x++)
            {
                var depth = near.DepthAt(PointAt(x, y)) * Density;
                var share = Math.Clamp(0.5f + depth / Reach / 2, 0, 1);
                depths[y * SheetWidth + x] = (byte)MathF.Round(share * byte.MaxValue);
            }
        }

        Vector2 PointAt(int x, int y) =>
            glyph.Shape.Min + (new Vector2(x + 0.5f, y + 0.5f) - glyph.SheetPlace) / Density;
    }
}
