namespace Marrowick.Server;

/// <summary>
/// News: a new player was given a past. Features see to what he would have done meanwhile, beside playing levels.
/// </summary>
/// <param name="Last">The last level that he has passed. It may not exist yet.</param>
internal sealed record PlayerPrepared(LevelPath Last);
