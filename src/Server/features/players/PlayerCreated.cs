namespace Marrowick.Server;

/// <summary>News: first login of a player. Features give starting items.</summary>
internal sealed record PlayerCreated;
