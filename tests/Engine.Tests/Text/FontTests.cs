namespace Marrowick.Engine.Tests;

public class FontTests : EngineTest
{
    [Fact]
    public void A_font_is_read_as_it_was_written_and_a_damaged_one_refused()
    {
        var kind = new FontKind();
        byte[] channels = [1, 2, 3, 4, 5, 6, 7, 8];
        var font = new Font(new FontMeasures { Ascent = 0.9f }, [new Glyph { Advance = 0.5f }], [-100],
            Font.MakeSheet(2, 1, channels));
        var stored = kind.Write(font, null!);

        var read = (Font)kind.Decode(stored, "font");
        Assert.Equal([new PackedColour(1, 3, 5, 7), new PackedColour(2, 4, 6, 8)], read.Sheet.Pixels);
        Assert.Equal((0.9f, 0.5f, -0.1f), (read.Measures.Ascent, read.Glyphs[0].Advance, read.KerningBetween(0, 0)));

        Assert.Throws<InvalidDataException>(() => kind.Decode(stored[..^1], "font"));
        Assert.Throws<InvalidDataException>(() => kind.Decode(stored[..30], "font"));
    }
}
