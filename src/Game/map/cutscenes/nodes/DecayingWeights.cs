using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Chances that change with what they have brought: a choice becomes less likely, or more, once it was made.
/// </summary>
internal sealed class DecayingWeights(IEnumerable<float> weights, float decay)
{
    private readonly List<float> m_Weights = [.. weights];

    /// <param name="fits">Asked for what chance has brought, and then for what comes after it.</param>
    /// <returns>−1 for nothing.</returns>
    public int Draw(Predicate<int>? fits = null)
    {
        var left = Runtime.Random.Range(0f, m_Weights.Sum());
        for (var i = 0; i < m_Weights.Count; i++)
        {
            left -= m_Weights[i];
            // What is left at the end is only what calculating has lost.
            if (left > 0 && i < m_Weights.Count - 1 || fits?.Invoke(i) == false)
                continue;
            m_Weights[i] *= decay;
            return i;
        }
        return -1;
    }
}
