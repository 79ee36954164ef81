namespace Marrowick.Engine;

/// <summary>How the tags around a letter want it.</summary>
internal record struct LetterStyle
{
    /// <summary>None: the colour of the text.</summary>
    public Colour? Colour;

    /// <summary>The size is this share of the text's size …</summary>
    public float SizeShare;

    /// <summary>… and this more.</summary>
    public float MoreSize;

    /// <summary>Above the baseline, in shares of the letter's size.</summary>
    public float Rise;

    public bool IsBold;
    public bool IsSlanted;

    /// <summary>Its place among the links of the text; −1 outside of them.</summary>
    public int Link;

    public static LetterStyle Plain => new() { SizeShare = 1, Link = -1 };

    public readonly float SizeIn(float textSize) => Math.Max(0, textSize * SizeShare + MoreSize);
}
