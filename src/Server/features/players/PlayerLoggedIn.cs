namespace Marrowick.Server;

/// <summary>News: a session begins, perhaps after an update of the game.</summary>
internal sealed record PlayerLoggedIn;
