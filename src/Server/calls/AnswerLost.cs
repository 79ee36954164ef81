namespace Marrowick.Server;

/// <summary>
/// News: the game has given up waiting for an answer and goes on without it. It does not know what that call did.
/// </summary>
/// <param name="CallId">See <see cref="Turn.CallId"/>.</param>
internal sealed record AnswerLost(string CallId);
