/*
 * Holds authored pairs of station state and flag, and finds the first pair for a given state.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Station states in which an object is visible or hidden.</summary>
public sealed class StationStateActiveMap : DataAsset
{
    [Authored] internal StationStateKeyValuePair[] m_StateMap = [];

    public IReadOnlyList<StationStateKeyValuePair> StateMap => m_StateMap;

    public bool TryGetValue(StationState key, out bool value)
    {
        var pair = Array.Find(m_StateMap, pair => pair.Key == key);
        // False for a missing entry as well as for one that hides, so callers need the return
        // value to tell them apart.
        value = pair is { Value: true };
        return pair is not null;
    }

    public sealed class StationStateKeyValuePair
    {
        public StationState Key;
        public bool Value;
    }
}
