/*
 * Tests the way from SVG text to pictures, sprites, cached files and places on a sheet. Read turns
 * a fragment into drawings, and Draw sends them through a DrawingCache and returns how many had to
 * be painted. The cache tests share state between calls only through the files in the temporary
 * folder, which they also count, age and damage.
 */
using System.Xml.Linq;
using Marrowick.Engine;

namespace Marrowick.Content.Tests;

public sealed class DrawingTests : IDisposable
{
    private static readonly PackedColour s_Red = new(255, 0, 0);

    /// <summary>
    /// xUnit creates an instance for each test and each InlineData row, so each begins with an
    /// empty cache.
    /// </summary>
    private readonly DirectoryInfo m_Folder = Directory.CreateTempSubdirectory("marrowick-");

    public void Dispose() => m_Folder.Delete(recursive: true);

    [Fact]
    public void A_drawing_keeps_its_origin_and_its_borders_as_a_sprite()
    {
        // Frame of 10 by 6 with a bevel of 2 at the bottom. The 2 units in its middle stretch.
        const string plate = """
            <g id="plate" data-frame="10 6" data-stretch="4 0 2 6">
            <use xlink:href="#lip"/>
            <rect width="10" height="6" fill="red"/>
            </g>
            <symbol id="lip"><rect width="10" height="8" fill="red"/></symbol>
            """;
        var drawing = Assert.Single(Read(plate));

        var (picture, origin) = Painter.Draw(drawing);
        // The checks below imply two pixels for each unit, with y counted upwards. The frame's 10
        // units fill columns left to left + 19. The lip makes the shape 8 units high, so it fills
        // 16 rows, from top down to top - 15.
        var (left, top) = ((int)origin.X, (int)origin.Y - 1);
        Assert.Equal([default, s_Red], [picture[left - 1, top], picture[left, top]]);
        Assert.Equal([s_Red, default], [picture[left + 19, top - 15], picture[left + 19, top - 16]]);

        var sprite = new Artwork("kitchen", [drawing], new DrawingCache(m_Folder.FullName)).SpriteOf("plate");
        Assert.Equal(origin, sprite.Pivot);
        // The stretched part runs from unit 4 to 6, which is pixel 8 to 12 after the left edge.
        // What lies outside it, including the empty margin, belongs to the borders.
        Assert.Equal((left + 8, picture.Width - left - 12), (sprite.Borders.Left, sprite.Borders.Right));
        // The frame is 6 units or 12 pixels high and stretches fully, so the bevel below it falls
        // into the bottom border.
        Assert.Equal((origin.Y - 12, picture.Height - origin.Y), (sprite.Borders.Bottom, sprite.Borders.Top));
    }

    [Fact]
    public void Only_what_has_changed_is_drawn_again()
    {
        const string cup = """<g id="cup"><rect width="9" height="9"/></g>""";

        Assert.Equal(2, Draw(cup + """<g id="pot"><rect width="9" height="9"/></g>"""));
        Assert.Equal(1, Draw(cup + """<g id="pot"><rect width="9" height="8"/></g>"""));
        Assert.Equal(0, Draw(cup));

        // Old files are removed from the cache.
        Assert.Equal(3, m_Folder.GetFiles().Length);
        // The three files are the cup and both versions of the pot. With all of them aged, only
        // the cup's may stay, because the next call uses it, although nothing is drawn.
        foreach (var file in m_Folder.GetFiles())
            file.LastWriteTimeUtc = DateTime.UtcNow.AddDays(-30);
        Assert.Equal(0, Draw(cup));
        Assert.Single(m_Folder.GetFiles());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(7)]
    [InlineData(60)]
    public void What_was_drawn_and_then_damaged_is_drawn_again(int place)
    {
        // Each pixel has its own colour, so that a swapped one is noticed.
        const string cloth = """<g id="cloth"><rect width="9" height="9" fill="url(#dye)"/></g>""";
        const string dye = """
            <linearGradient id="dye"><stop stop-color="red"/><stop offset="1" stop-color="blue"/></linearGradient>
            """;
        Draw(cloth + dye);
        var file = Assert.Single(m_Folder.GetFiles()).FullName;
        var sound = File.ReadAllBytes(file);

        // The place serves first as the length of a truncated file, where 0 leaves it empty, and
        // then as the index of the byte with a flipped bit.
        File.WriteAllBytes(file, sound[..place]);
        Assert.Equal(1, Draw(cloth + dye));
        // The repaired file must equal the first one byte for byte, so the same array can be
        // damaged for the second half.
        Assert.Equal(sound, File.ReadAllBytes(file));

        sound[place] ^= 1;
        File.WriteAllBytes(file, sound);
        Assert.Equal(1, Draw(cloth + dye));
    }

    [Fact]
    public void A_drawing_that_uses_what_is_nowhere_is_named()
    {
        // ToArray makes any deferred reading happen inside the lambda, where Assert.Throws can
        // catch it.
        var fault = Assert.Throws<InvalidDataException>(
            () => Read("""<g id="cup"><rect width="9" height="9" fill="url(#enamel)"/></g>""").ToArray());
        Assert.Contains("cup uses enamel", fault.Message);
    }

    [Fact]
    public void Pictures_on_a_sheet_never_overlap_and_waste_little()
    {
        var packer = new SheetPacker(512);
        var taken = new HashSet<(int, int)>();
        for (var i = 0; i < 200; i++)
        {
            // Sizes shrink unevenly, from 100 by 100 at the start to 37 by 38 for the last
            // picture.
            var (width, height) = (100 - i / 3 + i * 7 % 5, 100 - i / 3 + i * 13 % 9);
            var (left, bottom) = packer.Place(width, height);
            Assert.InRange(left, 0, 512 - width);
            for (var x = left; x < left + width; x++)
            {
                // Add returns false for a cell that is already taken, so the first overlap fails
                // the test.
                for (var y = bottom; y < bottom + height; y++)
                    Assert.True(taken.Add((x, y)));
            }
        }
        // At least 80 percent of the used height must be filled: a sheet 1000 high needs 409,600
        // taken cells.
        Assert.InRange(taken.Count, 0.8 * 512 * packer.Height, double.PositiveInfinity);
    }

    /// <returns>Number of pictures that were not in the cache.</returns>
    private int Draw(string parts)
    {
        // A new cache for each call means that a picture can be reused only from the files in the
        // folder.
        var cache = new DrawingCache(m_Folder.FullName);
        cache.GetPictures([.. Read(parts)]);
        cache.Tidy();
        return cache.DrawnCount;
    }

    /// <summary>
    /// The root declares the xlink prefix, without which parsing a fragment that uses it would
    /// throw.
    /// </summary>
    private static IEnumerable<Drawing> Read(string parts) => new DrawingSet([XElement.Parse($"""
        <svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink">{parts}</svg>
        """)], []).Drawings;
}
