namespace Marrowick.Server;

/// <summary>Additional data of an item of the type "upgrade".</summary>
/// <param name="Category">"supply" or "station".</param>
internal sealed record UpgradeData(string Category, int Venue, int Level)
{
    public UpgradeKind Kind => Enum.Parse<UpgradeKind>(Category, ignoreCase: true);
}
