namespace Marrowick.Engine;

/// <summary>What becomes of a text that is larger than its room.</summary>
public enum TextOverflow
{
    Show,

    /// <summary>Only what fits is shown.</summary>
    Cut,

    /// <summary>Only what fits is shown, with three dots at its end.</summary>
    Ellipsis,
}
