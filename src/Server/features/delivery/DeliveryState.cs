namespace Marrowick.Server;

[Saved("delivery")]
internal sealed class DeliveryState
{
    /// <summary>Null before the first cycle.</summary>
    public Cycle? Current { get; set; }

    /// <summary>Days are counted as in <see cref="Calendar"/>.</summary>
    internal sealed class Cycle
    {
        public long FirstDay { get; init; }

        /// <summary>Gifts in the order in which they are given, whichever box the player picks.</summary>
        public ItemQuantity[] Gifts { get; init; } = [];

        /// <summary>Days of this cycle, from 1, on which the player picked a gift.</summary>
        public List<int> DaysPicked { get; set; } = [];

        /// <summary>Day on which the player collected the gifts or dismissed the van.</summary>
        public long? ClosedOn { get; set; }
    }
}
