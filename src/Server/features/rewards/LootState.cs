namespace Marrowick.Server;

[Saved("loot")]
internal sealed class LootState
{
    /// <summary>How often the player has drawn from a table without getting what it promises him.</summary>
    public List<Wait> Waits { get; set; } = [];

    internal sealed class Wait
    {
        public int TableId { get; init; }

        public string Type { get; init; } = "";

        public int RefId { get; init; }

        public int Draws { get; set; }
    }
}
