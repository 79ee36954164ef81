namespace Marrowick.Server;

/// <summary>Letter in the player's mailbox.</summary>
/// <param name="Subject">Id of a text, like the body.</param>
/// <param name="Items">Gift that the player can collect.</param>
internal sealed record Letter(string Subject, string Body, params ItemQuantity[] Items)
{
    /// <summary>Character id that stamps and texts use.</summary>
    public string Sender { get; init; } = "otis";

    /// <summary>Link to a screen of the game.</summary>
    public string DeepLink { get; init; } = "";

    /// <summary>Id of the text on the link's button.</summary>
    public string DeepLinkAction { get; init; } = "";

    /// <summary>End of the event that the letter is about, in Unix milliseconds; 0 for none.</summary>
    public long EventEnd { get; init; }
}
