namespace Marrowick.Server;

/// <summary>Sent to listeners when a session begins, perhaps after an update of the game.</summary>
internal sealed record PlayerLoggedIn;
