using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Animations by station state. The first matching entry is used.</summary>
public sealed class StationStateMap : DataAsset
{
    /// <summary>Bound that stands for the station's full capacity. 98 is one less, and so on down to 90.</summary>
    private const int Full = 99;
    private const int LowestBoundFromFull = 90;

    [Authored] internal StationStateKeyValuePair[] m_StateMap = [];

    public static int QuantityRangeBound(int value, int max) =>
        value < LowestBoundFromFull ? value : value + max - Full;

    public static bool StateMatchesQuantity(StationStateKeyValuePair pair, int quantity, int maxQuantity) =>
        !pair.UseQuantity
        || (quantity >= QuantityRangeBound(pair.QuantityMin, maxQuantity)
            && quantity <= QuantityRangeBound(pair.QuantityMax, maxQuantity));

    public static string[] GetSequence(StationStateKeyValuePair pair) =>
        pair.Sequence.Length == 0 && GetValue(pair) is { } only ? [only] : pair.Sequence;

    /// <summary>Returns the animation. If there are alternatives, each call chooses a random one.</summary>
    public static string? GetValue(StationStateKeyValuePair pair) => pair switch
    {
        { Value: "", Sequence: [var only] } => only,
        { Value: "" } => null,
        { RandomAlternates: [] } => pair.Value,
        _ => RandomUtils.Choose(nameof(StationStateMap), [.. pair.RandomAlternates, pair.Value]),
    };

    public StationStateKeyValuePair? GetPair(StationState state, int quantity, int maxQuantity) =>
        Array.Find(m_StateMap, pair => pair.Key == state && StateMatchesQuantity(pair, quantity, maxQuantity));

    public sealed class StationStateKeyValuePair
    {
        public StationState Key;
        public string Value = "";
        public string[] RandomAlternates = [];

        /// <summary>Repeats the last label of the sequence.</summary>
        public bool Loop;
        public string[] Sequence = [];

        /// <summary>Restricts the entry to quantities between the two bounds, inclusive.</summary>
        public bool UseQuantity;
        public int QuantityMin;
        public int QuantityMax;
    }
}
