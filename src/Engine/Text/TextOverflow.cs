namespace Marrowick.Engine;

/// <summary>Handling of text that is larger than its area.</summary>
public enum TextOverflow
{
    Show,

    /// <summary>Shows only what fits.</summary>
    Cut,

    /// <summary>Shows only what fits, with an ellipsis.</summary>
    Ellipsis,
}
