using System.Text.Json;

namespace Marrowick.Server;

/// <summary>How far the player is with the chest on the beach.</summary>
/// <param name="Location">Another number is another place. The game chooses it.</param>
internal sealed record TreasureStatus(
    int Biscuits, int BiscuitsTarget, int Dig, int DigTarget, bool IsReadyToClaim, int Location,
    JsonElement[] ChestAssets)
{
    /// <summary>The game reads it and makes nothing of it.</summary>
    public string Meters => "";
}
