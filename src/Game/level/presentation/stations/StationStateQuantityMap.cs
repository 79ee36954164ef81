/*
 * Looks up authored animation sequences and their playback options by station state and exact
 * quantity. The queries share Find, so calls with the same state and quantity describe the same
 * entry. Without a match the sequence is null, the flags are false and the stretch index is 0.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Animations for a state and an exact quantity.</summary>
public sealed class StationStateQuantityMap : DataAsset
{
    [Authored] internal StationStateQuantitySequence[] m_StateMap = [];

    public string[]? GetSequence(StationState state, int quantity) => Find(state, quantity)?.Sequence;

    public bool ShouldClearStateFirst(StationState state, int quantity) =>
        Find(state, quantity) is { ClearStateFirst: true };

    public bool ShouldLoopFinalAnimation(StationState state, int quantity) =>
        Find(state, quantity) is { LoopFinalAnimation: true };

    public bool ShouldStretchMixDurationToCountdown(StationState state, int quantity) =>
        Find(state, quantity) is { StretchMixDurationToCountdown: true };

    public bool ShouldStretchTimeScaleToCountdown(StationState state, int quantity) =>
        Find(state, quantity) is { StretchTimeScaleToCountdown: true };

    public int GetStretchIndex(StationState state, int quantity) => Find(state, quantity)?.StretchIndex ?? 0;

    /// <summary>
    /// The first matching entry wins, and there is no fallback to a nearby quantity: with entries
    /// for 1 and 2, a quantity of 3 finds nothing.
    /// </summary>
    private StationStateQuantitySequence? Find(StationState state, int quantity) =>
        Array.Find(m_StateMap, entry => entry.State == state && entry.Quantity == quantity);

    public sealed class StationStateQuantitySequence
    {
        public StationState State;
        public int Quantity;
        public bool LoopFinalAnimation;
        public bool ClearStateFirst;

        /// <summary>Stretches the animation at the index until the countdown ends.</summary>
        public bool StretchMixDurationToCountdown;

        /// <summary>Adjusts the speed of the whole sequence to the countdown.</summary>
        public bool StretchTimeScaleToCountdown;
        /// <summary>
        /// Zero-based position in Sequence. At 0, the default, the first label is the one
        /// stretched.
        /// </summary>
        public int StretchIndex;
        public string[] Sequence = [];
    }
}
