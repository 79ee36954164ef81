namespace Marrowick.Content;

/// <summary>
/// What tells one body from another, apart from torso and hair: those are drawn by hand, in documents of the same name.
/// </summary>
internal sealed record BodyLook(string Name, Skin Skin)
{
    public required string Brows { get; init; }

    public float BrowWidth { get; init; } = 5;

    public string Eyes { get; init; } = "#8A4B57";

    /// <summary>Light where a beard lies behind them.</summary>
    public string Lips { get; init; } = "#4A2540";

    public bool HasLashes { get; init; }

    public bool HasFreckles { get; init; }

    /// <summary>By how much he is lifted in conversations, where a box would hide who is small.</summary>
    public float Rise { get; init; }

    /// <summary>None where the limbs are drawn by hand, too.</summary>
    public Limb? Arm { get; init; }

    public Limb? Leg { get; init; }
}
