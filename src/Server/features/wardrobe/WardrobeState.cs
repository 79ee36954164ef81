namespace Marrowick.Server;

[Saved("wardrobe")]
internal sealed class WardrobeState
{
    /// <summary>Pieces of clothing beside those that everybody has from the start.</summary>
    public List<int> Pieces { get; set; } = [];

    /// <summary>Empty before the player has chosen.</summary>
    public int[] Worn { get; set; } = [];

    /// <summary>Complete sets whose reward he has had.</summary>
    public List<int> SetsCollected { get; set; } = [];
}
