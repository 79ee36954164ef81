using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>
/// The letters of a text after its tags were parsed. Tags can be nested. Reading another text allocates memory only for
/// its links.
/// </summary>
internal sealed class TextScript
{
    private readonly List<LetterDraft> m_Letters = [];
    private readonly List<LetterStyle> m_Styles = [];
    private readonly List<TextSprite> m_Sprites = [];
    private readonly List<string> m_Links = [];

    /// <summary>Open tags, each with the style to restore at its end.</summary>
    private readonly List<(TextTag Tag, int StyleBefore)> m_Open = [];

    private Font? m_Font;
    private TextSprites? m_KnownSprites;
    private int m_Style;

    public ReadOnlySpan<LetterDraft> Letters => CollectionsMarshal.AsSpan(m_Letters);

    public ReadOnlySpan<LetterStyle> Styles => CollectionsMarshal.AsSpan(m_Styles);

    public IReadOnlyList<TextSprite> Sprites => m_Sprites;

    public IReadOnlyList<string> Links => m_Links;

    /// <param name="sprites">Sprites that the text can show by name. Null for the built-in set.</param>
    public void Read(string text, bool hasTags, Font font, TextSprites? sprites)
    {
        m_Letters.Clear();
        m_Styles.Clear();
        m_Sprites.Clear();
        m_Links.Clear();
        m_Open.Clear();
        m_Styles.Add(LetterStyle.Plain);
        m_Style = 0;
        m_Font = font;
        m_KnownSprites = sprites;

        for (var i = 0; i < text.Length; i++)
        {
            if (hasTags && text[i] == '<' && ReadTag(text.AsSpan(i)) is > 0 and var length)
                i += length - 1;
            else
                Write(text[i]);
        }
    }

    public void Write(char letter)
    {
        // A surrogate pair is shown as one box.
        if (letter == '\r' || char.IsLowSurrogate(letter))
            return;
        var shown = letter switch
        {
            '\t' => ' ',
            // This character is reserved for the sprite tag.
            LetterDraft.Sprite => Font.Box,
            _ => letter,
        };
        m_Letters.Add(new LetterDraft(shown, shown == '\n' ? 0 : m_Font!.Find(shown), m_Style));
    }

    /// <summary>Writes nothing for an unknown name, and logs that once.</summary>
    public void WriteSprite(ReadOnlySpan<char> name)
    {
        // Loaded only when needed, because the built-in set includes a whole atlas.
        if (m_KnownSprites == null && Runtime.IsRunning)
            m_KnownSprites = Runtime.Host.TextSprites;
        if (m_KnownSprites == null || m_KnownSprites.Find(name) is not { } sprite)
        {
            Log.ErrorOnce($"No sprite for texts is named \"{name}\".");
            return;
        }
        m_Letters.Add(new LetterDraft(LetterDraft.Sprite, m_Sprites.Count, m_Style));
        m_Sprites.Add(sprite);
    }

    public int AddLink(ReadOnlySpan<char> link)
    {
        m_Links.Add(link.ToString());
        return m_Links.Count - 1;
    }

    /// <returns>Length of the tag at the start of the text; 0 when there is no valid one.</returns>
    private int ReadTag(ReadOnlySpan<char> text)
    {
        var end = text.IndexOf('>');
        if (end < 0)
            return 0;
        var inside = text[1..end];
        var isRead = inside.StartsWith('/') ? Close(inside[1..]) : Open(inside);
        return isRead ? end + 1 : 0;
    }

    private bool Open(ReadOnlySpan<char> inside)
    {
        const string Name = "name=";
        var nameEnd = inside.IndexOfAny(' ', '=');
        var name = nameEnd < 0 ? inside : inside[..nameEnd];
        if (TextTag.Find(name) is not { } tag)
            return false;

        // Accepts both <sprite name="x"> and <sprite="x">.
        var value = nameEnd < 0 ? default : inside[(nameEnd + 1)..].TrimStart(' ');
        if (value.StartsWith(Name, StringComparison.OrdinalIgnoreCase))
            value = value[Name.Length..];
        var style = m_Styles[m_Style];
        if (!tag.Apply(this, value.Trim(" \"'"), ref style))
            return false;
        if (!tag.HasEnd)
            return true;
        m_Open.Add((tag, m_Style));
        m_Style = m_Styles.Count;
        m_Styles.Add(style);
        return true;
    }

    /// <summary>Closes a tag and all tags inside it.</summary>
    private bool Close(ReadOnlySpan<char> name)
    {
        if (TextTag.Find(name) is not { HasEnd: true } tag)
            return false;
        for (var i = m_Open.Count - 1; i >= 0; i--)
        {
            if (!ReferenceEquals(m_Open[i].Tag, tag))
                continue;
            m_Style = m_Open[i].StyleBefore;
            m_Open.RemoveRange(i, m_Open.Count - i);
            break;
        }
        return true;
    }
}
