using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>Sets of prizes. Each roll gives one that the player has not drawn yet.</summary>
internal sealed record CollectionTable(CollectionTable.Row[] Collections)
{
    public Row? Find(int id) => Array.Find(Collections, collection => collection.Id == id);

    internal sealed record Row(int Id, Entry[] Items, [property: JsonPropertyName("server")] Terms Terms);

    /// <param name="Weight">Relative probability.</param>
    internal sealed record Entry(int Id, ItemQuantity Item, int Weight)
    {
        /// <summary>Whether it is a collectible. Other entries are fillers.</summary>
        public bool IsPiece => Item.Type is "avatarItem" or "characterSkin";
    }

    /// <param name="Tag">Dated tag during which the collection is available; empty for always.</param>
    internal sealed record Terms(string Tag = "");
}
