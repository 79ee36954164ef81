using System.Text.Json.Nodes;

namespace Marrowick.Server;

/// <param name="ConflictingPlayer">The player has to choose between his town and this one.</param>
internal sealed record LoginAnswer(
    JsonObject Player,
    JsonObject? ConflictingPlayer,
    JsonObject Overrides,
    string SessionStartedAt,
    SaveRestoration? RestoredSave);
