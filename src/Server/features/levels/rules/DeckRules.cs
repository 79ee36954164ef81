namespace Marrowick.Server;

/// <summary>Guests and pace of a level.</summary>
/// <param name="Delays">Milliseconds between two parties, at the start and at the end of the shift.</param>
/// <param name="Parties">See <see cref="PartyCard.Parse"/>.</param>
/// <param name="Advice">Ids of dishes that the store recommends first before this level.</param>
/// <param name="Par">Average score; only for levels of events.</param>
internal sealed record DeckRules(int[] Delays, string[] Parties, int[] Advice, int Par = 0);
