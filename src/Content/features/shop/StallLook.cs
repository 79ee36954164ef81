namespace Marrowick.Content;

/// <summary>Colours of a kind of stall.</summary>
/// <param name="Tone">Colour tone of its sign.</param>
/// <param name="Widths">Stall widths for which an awning is drawn.</param>
internal sealed record StallLook(string Name, string Stripe, string Wall, Tone Tone, params int[] Widths)
{
    public const int Narrow = 298, Usual = 400;

    /// <summary>Stall widths for one chest and for two, as the game expects them.</summary>
    public const int OneChest = 564, TwoChests = 831;

    public static StallLook Deals { get; } = new("teal", "#22A79F", "#17797A", Tone.Teal, Usual);
    public static StallLook Hamper { get; } = new("coral", "#FF7261", "#B5424A", Tone.Coral, Usual);
    public static StallLook Special { get; } = new("leaf", "#6DB446", "#3C8748", Tone.Green, Usual);
    public static StallLook Chests { get; } = new("grape", "#7C5BB0", "#54408A", Tone.Grape, Usual, OneChest, TwoChests);
    public static StallLook Boosts { get; } = new("sea", "#4DB4D3", "#2A7FA6", Tone.Teal, Narrow);
    public static StallLook Bank { get; } = new("honey", "#F7A531", "#C07628", Tone.Honey, Narrow);

    public static IReadOnlyList<StallLook> All { get; } = [Deals, Hamper, Special, Chests, Boosts, Bank];
}
