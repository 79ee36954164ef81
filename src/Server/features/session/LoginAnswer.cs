using System.Text.Json.Nodes;

namespace Marrowick.Server;

internal sealed record LoginAnswer(
    JsonObject Player, JsonObject Overrides, string SessionStartedAt, SaveRestoration? RestoredSave);
