namespace Marrowick.Server;

[Saved("wardrobe")]
internal sealed class WardrobeState
{
    /// <summary>Ids of pieces besides the initial ones.</summary>
    public List<int> Pieces { get; set; } = [];

    /// <summary>Ids of the worn pieces; empty for the initial outfit.</summary>
    public int[] Worn { get; set; } = [];

    /// <summary>Ids of complete sets whose reward was collected.</summary>
    public List<int> SetsCollected { get; set; } = [];
}
