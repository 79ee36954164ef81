/*
 * Looks up animation sequences, skins and playback options by station state and supply id. The
 * queries share Find, so the same arguments lead to the same entry, and without a match they
 * return null or false.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Animations for a state and the supply on the station.</summary>
public sealed class StationStateSupplyMap : DataAsset
{
    [Authored] internal StationStateSupplySequence[] m_StateMap = [];

    public string[]? GetSequence(StationState state, int supplyId) => Find(state, supplyId)?.Sequence;

    public string? GetSkinName(StationState state, int supplyId) => Find(state, supplyId)?.SkinName;

    public bool ShouldLoopFinalAnimation(StationState state, int supplyId) =>
        Find(state, supplyId) is { LoopFinalAnimation: true };

    public bool ShouldStretchTimeScaleToCountdown(StationState state, int supplyId) =>
        Find(state, supplyId) is { StretchTimeScaleToCountdown: true };

    /// <summary>
    /// The first match wins, so entries for a specific supply must stand before the general one. If
    /// a state lists SupplyId 0 and then 7, supply 7 still gets the entry with 0.
    /// </summary>
    private StationStateSupplySequence? Find(StationState state, int supplyId) => Array.Find(
        m_StateMap, entry => entry.State == state && (entry.SupplyId <= 0 || entry.SupplyId == supplyId));

    public sealed class StationStateSupplySequence
    {
        public StationState State;

        /// <summary>0 for any supply.</summary>
        public int SupplyId;
        public bool LoopFinalAnimation;
        public bool StretchTimeScaleToCountdown;
        public string[] Sequence = [];
        /// <summary>
        /// If empty, StationSupplyAnimationTrigger keeps the current skin.
        /// </summary>
        public string SkinName = "";
    }
}
