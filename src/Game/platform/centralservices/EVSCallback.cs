/*
 * Receives the state or error message of an email verification.
 */
namespace Marrowick.Game;

public delegate void EVSCallback(string? state, string? errorMessage);
