using System.Text.Json;

namespace Marrowick.Server;

/// <summary>Progress with the current chest on the beach.</summary>
/// <param name="Location">Identifies the place; the game maps the number to a position.</param>
internal sealed record TreasureStatus(
    int Biscuits, int BiscuitsTarget, int Dig, int DigTarget, bool IsReadyToClaim, int Location,
    JsonElement[] ChestAssets)
{
    /// <summary>Required by the game, but unused.</summary>
    public string Meters => "";
}
