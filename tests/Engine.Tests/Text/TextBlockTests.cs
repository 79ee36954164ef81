using System.Numerics;

namespace Marrowick.Engine.Tests;

public class TextBlockTests : EngineTest
{
    [Theory]
    [InlineData("one two", 35, "one two")]
    [InlineData("one two", 34, "one|two")]
    [InlineData("one    two", 20, "one|two")]
    [InlineData("one\u00A0two", 34, "one\u00A0tw|o")]
    [InlineData("half-time", 30, "half-|time")]
    [InlineData("oh half-timers", 40, "oh|half-|timers")]
    [InlineData("oh half-time", 50, "oh|half-time")]
    [InlineData("at -5 now", 25, "at -5|now")]
    [InlineData("harbours", 15, "har|bou|rs")]
    [InlineData("a harbour", 20, "a|harb|our")]
    [InlineData("a\nb<br>c", 1000, "a|b|c")]
    [InlineData("a\n", 1000, "a|")]
    [InlineData("", 1000, "")]
    public void Lines_break_at_blanks_and_behind_hyphens_and_long_words_anywhere(string text, float width, string lines)
    {
        var block = SampleFont.Write(text, width);
        var shown = text.Replace("<br>", "\n");
        var found = block.Lines.ToArray().Select(line => shown.Substring(line.First, line.Count).TrimEnd(' '));
        Assert.Equal(lines, string.Join('|', found));
    }

    [Theory]
    [InlineData("one two six ten", "one two|six ten")]
    [InlineData("one\ntwo six ten one", "one|two six|ten one")]
    [InlineData("a lighthouse b", "a|lighthouse|b")]
    [InlineData("one two", "one two")]
    public void Even_lines_leave_no_word_alone_and_are_not_more(string text, string lines)
    {
        var block = SampleFont.Write(text, width: 55);
        block.HasEvenLines = true;
        var found = block.Lines.ToArray().Select(line => text.Substring(line.First, line.Count).TrimEnd(' '));
        Assert.Equal(lines, string.Join('|', found));
    }

    [Theory]
    [InlineData("<size=20>a</size>a", 15)]
    [InlineData("<SIZE=+10>a</Size>a", 15)]
    [InlineData("<size=-4>a", 3)]
    [InlineData("<size=+>a", 5)]
    [InlineData("<size=\"200%\">a<size=50%>a</size>a</size>a", 27.5f)]
    [InlineData("<color=#FF0000>a</color><color=\"red\">a<link='x'>a</link></color>", 15)]
    [InlineData("<color=mud>a", 60)]
    [InlineData("1 < 2 <3", 40)]
    [InlineData("<nothing>", 45)]
    [InlineData("AVA", 14)]
    public void Tags_take_no_room_and_unknown_ones_are_shown_as_they_are_written(string text, float width) =>
        Assert.Equal(width, SampleFont.Write(text).Measure(text).X, 0.001f);

    [Fact]
    public void A_text_takes_the_largest_size_that_fits_and_keeps_it_when_it_no_longer_adapts()
    {
        var block = SampleFont.Write("serve guests", width: 50, height: 100);
        block.SmallestSize = 8;
        block.LargestSize = 40;

        // "guests" is three times the font size wide, and two lines are 2.4 times as high.
        block.FitsArea = true;
        Assert.Equal(16, block.Size);

        block.FitsArea = false;
        block.Text = "serve all of the many guests";
        Assert.Equal(16, block.Size);

        block.Area = new Rect(0, 0, 50, 30);
        block.FitsArea = true;
        Assert.Equal(8, block.Size);
    }

    [Theory]
    [InlineData(TextOverflow.Show, 20, 12, "one |two |six", false)]
    [InlineData(TextOverflow.Cut, 20, 24, "one |two ", false)]
    [InlineData(TextOverflow.Ellipsis, 20, 24, "one |two", true)]
    [InlineData(TextOverflow.Ellipsis, 26, 5, "one", true)]
    [InlineData(TextOverflow.Ellipsis, 15, 5, "on", true)]
    public void What_is_too_large_for_its_area_is_cut(
        TextOverflow overflow, float width, float height, string shown, bool hasDots)
    {
        const string Text = "one two six";
        var block = SampleFont.Write(Text, width, height);
        block.Overflow = overflow;

        var lines = block.Lines.ToArray();
        Assert.Equal(shown, string.Join('|', lines.Select(line => Text.Substring(line.First, line.Count))));
        Assert.Equal(hasDots, lines[^1].HasDots);
        Assert.True(lines.All(line => line.Width <= width));
    }

    [Theory]
    [InlineData(HorizontalAlignment.Left, VerticalAlignment.Top, 0, 91)]
    [InlineData(HorizontalAlignment.Centre, VerticalAlignment.Middle, 40, 46.5f)]
    [InlineData(HorizontalAlignment.Right, VerticalAlignment.Bottom, 80, 3)]
    public void A_text_lies_where_its_area_says(
        HorizontalAlignment across, VerticalAlignment up, float left, float baseline)
    {
        var block = SampleFont.Write("text", width: 100, height: 100);
        (block.Horizontal, block.Vertical) = (across, up);
        Assert.Equal((left, baseline), (block.Lines[0].Left, block.Lines[0].Baseline));
    }

    [Fact]
    public void Another_text_is_measured_without_any_change()
    {
        var block = SampleFont.Write("a");
        Assert.Equal(new Vector2(15, 24), block.Measure("one two", longestLine: 20));
        Assert.Equal(new Rect(497.5f, 493.5f, 5, 12), block.Bounds);
    }

    [Fact]
    public void Every_outline_lies_below_every_letter()
    {
        var block = SampleFont.Write("a <color=#00FF00>b</color>");
        block.Trim = new TextTrim(new Colour(0, 0, 1), 2) { ShadowColour = Colour.Black, ShadowOffset = Vector2.One };
        var shape = new Shape();

        block.Fill(shape, null, new Colour(1, 0, 0));

        Assert.Equal(["#000000", "#000000", "#0000FF", "#0000FF", "#FF0000", "#00FF00"], ColoursOf(shape));
        Assert.True(shape.Overlaps);
        Assert.Equal(1, shape.Runs.Length);
    }

    [Fact]
    public void A_material_decides_about_the_outline_as_long_as_it_exists()
    {
        var block = SampleFont.Write("a");
        var material = new Material("rare", Shader.Parse("Text"));
        material.Set("_OutlineColor", new Colour(0, 1, 0));
        material.Set("_OutlineWidth", 2);
        var shape = new Shape();

        block.Fill(shape, material, Colour.White);

        Assert.Equal(["#00FF00", "#FFFFFF"], ColoursOf(shape));
        Assert.False(block.IsOutdated(material));

        material.MarkGone();
        Assert.True(block.IsOutdated(material));
        shape.Clear();
        block.Fill(shape, material, Colour.White);
        Assert.Equal(("#FFFFFF", "Text"), (ColoursOf(shape).Single(), shape.Runs[0].Material!.Shader.Name));
    }

    [Fact]
    public void A_letter_that_the_font_lacks_is_shown_as_a_box_and_reported_once()
    {
        ExpectError("(U+6F22)");
        var block = SampleFont.Write("漢漢\uFFFC");
        Assert.True(block.LetterAt(0) is { IsVisible: true, Box.Width: > 0 });
        Assert.Equal(3, block.LetterCount);
        Assert.Equal(block.LetterAt(0).Box.Size, block.LetterAt(2).Box.Size);
    }

    [Fact]
    public void Sprites_stand_among_the_letters()
    {
        ExpectError("named \"shells\"");
        Assert.Equal(1, SampleFont.Write("<sprite name=\"shells\">7").LetterCount);

        ExpectError("named \"pearls\"");
        var picture = new Sprite(new Texture(4, 2, new PackedColour[8]), new Rect(0, 0, 4, 2), default);
        var block = SampleFont.Write("<Sprite  Name=\"coins\">7<sprite=pearls>");
        block.Sprites = new TextSprites { All = [new TextSprite { Name = "coins", Sprite = picture, Height = 1 }] };

        Assert.Equal(2, block.LetterCount);
        Assert.Equal((20, 10), (block.LetterAt(0).Box.Width, block.LetterAt(0).Box.Height));
        Assert.Equal(25, block.Bounds.Width);
    }

    [Fact]
    public void A_point_finds_the_link_that_it_touches()
    {
        var block = SampleFont.Write("see <link=\"https://harbour\">here</link> now", width: 60, height: 100);
        var touched = block.LetterAt(5).Box;
        Assert.Equal("https://harbour", block.LinkAt(touched.Min));
        Assert.Null(block.LinkAt(block.LetterAt(1).Box.Min));
    }

    [Fact]
    public void A_moved_letter_stays_there_until_the_text_is_laid_out_again()
    {
        var block = SampleFont.Write("ab");
        var shape = new Shape();
        block.Fill(shape, null, Colour.White);
        var (a, b) = (shape.Vertices[0].Position, shape.Vertices[4].Position);

        block.MoveLetter(1, Matrix3x2.CreateTranslation(0, 50));
        shape.Clear();
        block.Fill(shape, null, Colour.White);
        Assert.Equal((a, b + new Vector3(0, 50, 0)), (shape.Vertices[0].Position, shape.Vertices[4].Position));

        block.Text = "abc";
        shape.Clear();
        block.Fill(shape, null, Colour.White);
        Assert.Equal(shape.Vertices[0].Position.Y, shape.Vertices[4].Position.Y);
    }

    /// <summary>Colour of each letter, from back to front.</summary>
    private static IEnumerable<string> ColoursOf(Shape shape) =>
        shape.Vertices.ToArray().Chunk(4).Select(corners => ((Colour)corners[0].Colour).ToString());
}
