namespace Marrowick.Server;

[Saved("delivery")]
internal sealed class DeliveryState
{
    /// <summary>None before the first one.</summary>
    public Cycle? Current { get; set; }

    /// <summary>Days are counted as in <see cref="Calendar"/>.</summary>
    internal sealed class Cycle
    {
        public long FirstDay { get; init; }

        /// <summary>In the order in which the player gets them, whichever box he picks.</summary>
        public ItemQuantity[] Gifts { get; init; } = [];

        /// <summary>Those of this cycle on which he picked one, from 1.</summary>
        public List<int> DaysPicked { get; set; } = [];

        /// <summary>When he had his gifts, or sent the van away.</summary>
        public long? ClosedOn { get; set; }
    }
}
