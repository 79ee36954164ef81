namespace Marrowick.Server;

/// <summary>What an item of the type "upgrade" says of itself, beside the id of the dish or station.</summary>
/// <param name="Category">"supply" or "station".</param>
internal sealed record UpgradeData(string Category, int Venue, int Level)
{
    public UpgradeKind Kind => Enum.Parse<UpgradeKind>(Category, ignoreCase: true);
}
