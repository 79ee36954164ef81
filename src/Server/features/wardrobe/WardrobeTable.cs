using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>Clothes and sets of clothes.</summary>
internal sealed record WardrobeTable(WardrobeTable.Piece[] AvatarItems, WardrobeTable.Set[] AvatarItemSets)
{
    public Piece? Find(int id) => Array.Find(AvatarItems, piece => piece.Id == id);

    public IEnumerable<int> PiecesOf(int setId) =>
        AvatarItems.Where(piece => piece.SetId == setId).Select(piece => piece.Id);

    /// <param name="SetId">0 for pieces that belong to no set.</param>
    /// <param name="Costs">Empty for pieces that are not sold separately.</param>
    internal sealed record Piece(
        int Id, [property: JsonPropertyName("server")] Piece.Place Terms, int SetId = 0, ItemQuantity[]? Costs = null)
    {
        /// <param name="WornAs">"outfit", "hat", "mask", "back" or "earrings". Only one of each can be worn.</param>
        internal sealed record Place(string WornAs);
    }

    internal sealed record Set(int Id, int RewardId);
}
