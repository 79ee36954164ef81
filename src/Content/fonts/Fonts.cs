using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Two weights of Fredoka, the font of the game.</summary>
public static class Fonts
{
    private static readonly Lazy<Font> s_Strong = new(() => FontMaker.Make("fredoka-600.ttf", "fredoka-600-more.ttf"));
    private static readonly Lazy<Font> s_Text = new(() => FontMaker.Make("fredoka-500.ttf", "fredoka-500-more.ttf"));

    /// <summary>For titles, buttons and numbers.</summary>
    public static Font Strong => s_Strong.Value;

    /// <summary>For long texts.</summary>
    public static Font Text => s_Text.Value;

    /// <summary>Starts making both fonts in the background.</summary>
    public static void Begin()
    {
        Task.Run(() => Strong);
        Task.Run(() => Text);
    }

    public static void AddTo(BundleDraft bundle)
    {
        bundle.Add("Fonts/Strong", Strong);
        bundle.Add("Fonts/Text", Text);
        using var licence = new StreamReader(FontFile.Open("fredoka-licence.txt"));
        bundle.Add("Fonts/Licence", new TextAsset(licence.ReadToEnd()));
    }
}
