namespace Marrowick.Server;

[Saved("generators")]
internal sealed class GeneratorState
{
    /// <summary>Generators by the id of their place.</summary>
    public Dictionary<int, Generator> Places { get; set; } = [];

    internal sealed class Generator
    {
        /// <summary>Unix milliseconds, like all times here; 0 before the first start.</summary>
        public long Start { get; set; }

        public long End { get; set; }

        public long UpdatedAt { get; set; }

        /// <summary>Points to collect; has a fraction.</summary>
        public double Balance { get; set; }
    }
}
