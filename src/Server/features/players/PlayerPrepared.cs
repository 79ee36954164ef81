namespace Marrowick.Server;

/// <summary>
/// News: a prepared player received progress. Features add what the player would have done besides playing levels.
/// </summary>
/// <param name="Last">Last passed level. It need not exist yet.</param>
/// <param name="Passed">Levels that were not passed before.</param>
/// <param name="IsNew">Whether the player is new, so that nothing can be overwritten.</param>
internal sealed record PlayerPrepared(LevelPath Last, LevelPath[] Passed, bool IsNew);
