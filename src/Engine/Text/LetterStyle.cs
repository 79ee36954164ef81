namespace Marrowick.Engine;

/// <summary>Formatting of a letter by the tags around it.</summary>
internal record struct LetterStyle
{
    /// <summary>Null for the colour of the text.</summary>
    public Colour? Colour;

    /// <summary>Factor on the size of the text.</summary>
    public float SizeShare;

    /// <summary>Added to the size, after the factor.</summary>
    public float MoreSize;

    /// <summary>Height above the baseline, as a fraction of the letter's size.</summary>
    public float Rise;

    public bool IsBold;
    public bool IsSlanted;

    /// <summary>Index of its link in the text; −1 for none.</summary>
    public int Link;

    public static LetterStyle Plain => new() { SizeShare = 1, Link = -1 };

    public readonly float SizeIn(float textSize) => Math.Max(0, textSize * SizeShare + MoreSize);
}
