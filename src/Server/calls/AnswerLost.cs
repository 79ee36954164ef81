namespace Marrowick.Server;

/// <summary>Sent to listeners when the game gave up waiting for an answer, so it does not know the result.</summary>
/// <param name="CallId">See <see cref="Turn.CallId"/>.</param>
internal sealed record AnswerLost(string CallId);
