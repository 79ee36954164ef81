using System.Text.Json;

namespace Marrowick.Server;

/// <summary>What the game is not told before it happens.</summary>
internal sealed record ServerRules(NewPlayerRules NewPlayer, PartyRules Parties, JsonElement[] Rewards);
