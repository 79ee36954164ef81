using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>Things of which each roll gives one that the player has not drawn yet.</summary>
internal sealed record CollectionTable(CollectionTable.Row[] Collections)
{
    public Row? Find(int id) => Array.Find(Collections, collection => collection.Id == id);

    internal sealed record Row(int Id, Entry[] Items, [property: JsonPropertyName("server")] Terms Terms);

    /// <param name="Weight">Its chance, measured by those of the others.</param>
    internal sealed record Entry(int Id, ItemQuantity Item, int Weight)
    {
        /// <summary>Something to keep. The others only fill up the collection.</summary>
        public bool IsPiece => Item.Type is "avatarItem" or "characterSkin";
    }

    /// <param name="Tag">The dated tag during which it is there; empty for one that stays.</param>
    internal sealed record Terms(string Tag = "");
}
