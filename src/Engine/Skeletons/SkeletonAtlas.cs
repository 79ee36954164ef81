using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// Sprites defined by a text. Each page begins with an empty line and its name. Then follows one line per sprite: name,
/// area on the page, pivot, and pixels per world unit, such as "hand 0 64 32 32 16 30 267".
/// </summary>
public sealed class SkeletonAtlas : DataAsset
{
    private SpriteAtlas? m_Sprites;

    public string Text = "";

    /// <summary>One per page, with its texture.</summary>
    public Material[] Materials = [];

    /// <summary>Parsed on first use.</summary>
    public SpriteAtlas Sprites => m_Sprites ??= new SpriteAtlas(Read());

    /// <summary>Returns the names of the pages in order.</summary>
    public static IEnumerable<string> PagesIn(string text)
    {
        var lines = LinesOf(text);
        for (var i = 0; i < lines.Length - 1; i++)
        {
            if (lines[i].Length == 0 && lines[i + 1].Length > 0)
                yield return lines[i + 1].Replace(".png", "");
        }
    }

    private static string[] LinesOf(string text) => [.. text.Replace("\r", "").Split('\n').Select(line => line.Trim())];

    private IEnumerable<Sprite> Read()
    {
        var page = -1;
        var isPageName = false;
        foreach (var line in LinesOf(Text))
        {
            if (line.Length > 0 && !isPageName && page >= 0)
                yield return ReadSprite(line, Materials[page].Texture!);
            else if (line.Length > 0 && isPageName)
                page++;
            isPageName = line.Length == 0;
        }
    }

    private Sprite ReadSprite(string line, Texture texture)
    {
        var (name, rest) = line.Split(' ', 2) is [var first, var last] ? (first, last) : (line, "");
        if (NumberRow.Read(rest, 7) is not [var x, var y, var width, var height, var pivotX, var pivotY, var density])
            throw new InvalidDataException($"{this}: \"{line}\" tells no sprite.");
        return new Sprite(texture, new Rect(x, y, width, height), new Vector2(pivotX, pivotY), density) { Name = name };
    }
}
