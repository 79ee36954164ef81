using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Weighted random choice in which each draw multiplies the weight of the chosen entry by a factor.</summary>
internal sealed class DecayingWeights(IEnumerable<float> weights, float decay)
{
    private readonly List<float> m_Weights = [.. weights];

    /// <param name="fits">Filter. If it rejects the drawn entry, the following ones are tried.</param>
    /// <returns>−1 for none.</returns>
    public int Draw(Predicate<int>? fits = null)
    {
        var left = Runtime.Random.Range(0f, m_Weights.Sum());
        for (var i = 0; i < m_Weights.Count; i++)
        {
            left -= m_Weights[i];
            // A positive remainder at the last entry is only a rounding error.
            if (left > 0 && i < m_Weights.Count - 1 || fits?.Invoke(i) == false)
                continue;
            m_Weights[i] *= decay;
            return i;
        }
        return -1;
    }
}
