namespace Marrowick.Server;

/// <summary>News: the game stopped waiting for an answer and does not know what the call did.</summary>
/// <param name="CallId">See <see cref="Turn.CallId"/>.</param>
internal sealed record AnswerLost(string CallId);
