namespace Marrowick.Server;

[Saved("generators")]
internal sealed class GeneratorState
{
    /// <summary>By the ids of places.</summary>
    public Dictionary<int, Generator> Places { get; set; } = [];

    internal sealed class Generator
    {
        /// <summary>Unix milliseconds, as all times. 0 before it was started.</summary>
        public long Start { get; set; }

        public long End { get; set; }

        public long UpdatedAt { get; set; }

        /// <summary>What waits to be collected; has a fraction between two points.</summary>
        public double Balance { get; set; }
    }
}
