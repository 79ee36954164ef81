namespace Marrowick.Content;

/// <summary>
/// Differences between bodies, except torso and hair: those are drawn by hand, in SVG files of the same name.
/// </summary>
internal sealed record BodyLook(string Name, Skin Skin)
{
    public required string Brows { get; init; }

    public float BrowWidth { get; init; } = 5;

    public string Eyes { get; init; } = "#8A4B57";

    /// <summary>Colour of the lips. Use a light one with a beard.</summary>
    public string Lips { get; init; } = "#4A2540";

    public bool HasLashes { get; init; }

    public bool HasFreckles { get; init; }

    /// <summary>Raises short people in conversations, where the text box would hide them.</summary>
    public float Rise { get; init; }

    /// <summary>Null when the limbs are drawn by hand too.</summary>
    public Limb? Arm { get; init; }

    public Limb? Leg { get; init; }
}
