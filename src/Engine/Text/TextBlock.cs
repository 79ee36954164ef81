namespace Marrowick.Engine;

/// <summary>
/// A text with its settings, laid out in an <see cref="Area"/>. All results are up to date right after a change.
/// Lengths are in the units of the area.
/// </summary>
public sealed partial class TextBlock
{
    [Authored] private string m_Text = "";
    [Authored] private Font? m_Font;
    [Authored] private float m_Size = 20;
    [Authored] private bool m_HasTags = true;
    [Authored] private HorizontalAlignment m_Horizontal = HorizontalAlignment.Centre;
    [Authored] private VerticalAlignment m_Vertical = VerticalAlignment.Middle;
    [Authored] private bool m_Wraps = true;
    [Authored] private bool m_HasEvenLines;
    [Authored] private TextOverflow m_Overflow;
    [Authored] private float m_LineSpacing = 1;
    [Authored] private float m_BlankWidth = 1;
    [Authored] private bool m_FitsArea;
    [Authored] private float m_SmallestSize = 10;
    [Authored] private float m_LargestSize = 60;
    [Authored] private TextTrim m_Trim;
    [Authored] private bool m_TintsSprites;
    private Rect m_Area;
    private ITextHost? m_Host;
    private TextChange m_Due = TextChange.Words;

    public string Text
    {
        get => m_Text;
        set => Set(ref m_Text, value, TextChange.Words);
    }

    /// <summary>Without a font nothing is shown.</summary>
    public Font? Font
    {
        get => m_Font;
        set => Set(ref m_Font, value, TextChange.Words);
    }

    /// <summary>Size of the letters. Set automatically while <see cref="FitsArea"/> is true.</summary>
    public float Size
    {
        get
        {
            if (m_FitsArea)
                Refresh();
            return m_Size;
        }
        set => Set(ref m_Size, value, TextChange.Lines);
    }

    /// <summary>Interprets tags in angle brackets; otherwise they are shown as text.</summary>
    public bool HasTags
    {
        get => m_HasTags;
        set => Set(ref m_HasTags, value, TextChange.Words);
    }

    public HorizontalAlignment Horizontal
    {
        get => m_Horizontal;
        set => Set(ref m_Horizontal, value, TextChange.Lines);
    }

    public VerticalAlignment Vertical
    {
        get => m_Vertical;
        set => Set(ref m_Vertical, value, TextChange.Lines);
    }

    /// <summary>Breaks lines that are too long.</summary>
    public bool Wraps
    {
        get => m_Wraps;
        set => Set(ref m_Wraps, value, TextChange.Lines);
    }

    /// <summary>
    /// Balances the lengths of the lines without adding any, so that no single word is left on the last one.
    /// </summary>
    public bool HasEvenLines
    {
        get => m_HasEvenLines;
        set => Set(ref m_HasEvenLines, value, TextChange.Lines);
    }

    public TextOverflow Overflow
    {
        get => m_Overflow;
        set => Set(ref m_Overflow, value, TextChange.Lines);
    }

    /// <summary>Factor on the line height.</summary>
    public float LineSpacing
    {
        get => m_LineSpacing;
        set => Set(ref m_LineSpacing, value, TextChange.Lines);
    }

    /// <summary>Factor on the width of a space.</summary>
    public float BlankWidth
    {
        get => m_BlankWidth;
        set => Set(ref m_BlankWidth, value, TextChange.Lines);
    }

    /// <summary>
    /// Auto-sizing: uses the largest size that fits, down from <see cref="LargestSize"/> in whole steps, or in
    /// hundredths for a text in the world. When set to false, the current size stays.
    /// </summary>
    public bool FitsArea
    {
        get => m_FitsArea;
        set
        {
            if (m_FitsArea)
                Refresh();
            Set(ref m_FitsArea, value, TextChange.Lines);
        }
    }

    public float SmallestSize
    {
        get => m_SmallestSize;
        set => Set(ref m_SmallestSize, value, TextChange.Lines);
    }

    public float LargestSize
    {
        get => m_LargestSize;
        set => Set(ref m_LargestSize, value, TextChange.Lines);
    }

    public TextTrim Trim
    {
        get => m_Trim;
        set => Set(ref m_Trim, value, TextChange.Look);
    }

    /// <summary>Multiplies inline sprites with the colour of the text.</summary>
    public bool TintsSprites
    {
        get => m_TintsSprites;
        set => Set(ref m_TintsSprites, value, TextChange.Look);
    }

    /// <summary>Area for the text. A label always uses its own rectangle.</summary>
    public Rect Area
    {
        get => m_Host is null ? m_Area : m_Host.TextArea;
        set => Set(ref m_Area, value, TextChange.Lines);
    }

    /// <summary>Sprites that the text can show by name. Null for the built-in set.</summary>
    internal TextSprites? Sprites { get; set; }

    /// <summary>Connects the text to the component that shows it.</summary>
    internal TextBlock For(ITextHost host)
    {
        m_Host = host;
        return this;
    }

    private void Set<T>(ref T field, T value, TextChange change)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Mark(change);
    }

    private void Mark(TextChange change)
    {
        if (change > m_Due)
            m_Due = change;
        m_Host?.TextChanged(needsRoom: change >= TextChange.Lines);
    }
}
