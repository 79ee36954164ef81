namespace Marrowick.Server;

/// <summary>Sent to listeners when the player gets the prize for a rank in an event.</summary>
/// <param name="Rank">From 1; 0 without a score.</param>
internal sealed record EventPlaceWon(int TemplateId, int Rank);
