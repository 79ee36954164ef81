using System.Text.Json.Nodes;

namespace Marrowick.Server;

/// <param name="ConflictingPlayer">Set when the player has to choose between two towns.</param>
internal sealed record LoginAnswer(
    JsonObject Player,
    JsonObject? ConflictingPlayer,
    JsonObject Overrides,
    string SessionStartedAt,
    SaveRestoration? RestoredSave);
