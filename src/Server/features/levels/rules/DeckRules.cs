namespace Marrowick.Server;

/// <summary>How busy a level is.</summary>
/// <param name="Delays">Milliseconds between two parties, at the start of the shift and at its end.</param>
/// <param name="Parties">See <see cref="PartyCard.Parse"/>.</param>
/// <param name="Advice">Dishes that the store names first when this level comes next.</param>
/// <param name="Par">In a level of an event: the score of an average player.</param>
internal sealed record DeckRules(int[] Delays, string[] Parties, int[] Advice, int Par = 0);
