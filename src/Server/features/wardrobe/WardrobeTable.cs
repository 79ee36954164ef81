using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>What the heroine can wear.</summary>
internal sealed record WardrobeTable(WardrobeTable.Piece[] AvatarItems, WardrobeTable.Set[] AvatarItemSets)
{
    public Piece? Find(int id) => Array.Find(AvatarItems, piece => piece.Id == id);

    public IEnumerable<int> PiecesOf(int setId) =>
        AvatarItems.Where(piece => piece.SetId == setId).Select(piece => piece.Id);

    /// <param name="SetId">0 for one that belongs to no set.</param>
    /// <param name="Costs">None for what cannot be bought by itself.</param>
    internal sealed record Piece(
        int Id, [property: JsonPropertyName("server")] Piece.Place Terms, int SetId = 0, ItemQuantity[]? Costs = null)
    {
        /// <param name="WornAs">"outfit", "hat", "mask", "back" or "earrings". She wears one of each.</param>
        internal sealed record Place(string WornAs);
    }

    internal sealed record Set(int Id, int RewardId);
}
