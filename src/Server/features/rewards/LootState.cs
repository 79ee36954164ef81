namespace Marrowick.Server;

[Saved("loot")]
internal sealed class LootState
{
    /// <summary>Unsuccessful draws since a guaranteed entry was last drawn.</summary>
    public List<Wait> Waits { get; set; } = [];

    internal sealed class Wait
    {
        public int TableId { get; init; }

        public string Type { get; init; } = "";

        public int RefId { get; init; }

        public int Draws { get; set; }
    }
}
