using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>The two weights of Fredoka in which the game is written.</summary>
public static class Fonts
{
    /// <summary>For titles, buttons and numbers.</summary>
    public static Font Strong { get; } = FontMaker.Make("fredoka-600.ttf", "fredoka-600-more.ttf");

    /// <summary>For long texts.</summary>
    public static Font Text { get; } = FontMaker.Make("fredoka-500.ttf", "fredoka-500-more.ttf");

    public static void AddTo(BundleDraft bundle)
    {
        bundle.Add("Fonts/Strong", Strong);
        bundle.Add("Fonts/Text", Text);
        using var licence = new StreamReader(FontFile.Open("fredoka-licence.txt"));
        bundle.Add("Fonts/Licence", new TextAsset(licence.ReadToEnd()));
    }
}
