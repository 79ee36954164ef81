namespace Marrowick.Server;

/// <summary>What somebody writes to the player.</summary>
/// <param name="Subject">The id of a text, as the body.</param>
/// <param name="Items">A gift, which the player takes out of it.</param>
internal sealed record Letter(string Subject, string Body, params ItemQuantity[] Items)
{
    /// <summary>Something in the game that the letter leads to.</summary>
    public string DeepLink { get; init; } = "";

    /// <summary>The id of the text on the button that leads there.</summary>
    public string DeepLinkAction { get; init; } = "";
}
