namespace Marrowick.Server;

/// <summary>
/// News: a player was given a past. Features see to what he would have done meanwhile, beside playing levels.
/// </summary>
/// <param name="Last">The last level that he has passed. It may not exist yet.</param>
/// <param name="Passed">The levels that he had not passed before.</param>
/// <param name="IsNew">He has done nothing himself so far, so nothing of his can be lost.</param>
internal sealed record PlayerPrepared(LevelPath Last, LevelPath[] Passed, bool IsNew);
