namespace Marrowick.Game;

/// <summary>Animated row of dots for texts such as "Loading…".</summary>
public sealed class DotProgressTextAnim(int minDots, int maxDots, float dotInterval, char dotCharacter)
{
    private readonly string[] m_DotStrings =
        [.. Enumerable.Range(minDots, maxDots - minDots + 1).Select(count => new string(dotCharacter, count))];

    private int m_CurDotStringIndex;
    private float m_CurDotStringTime;

    public string GetCurrentString() => m_DotStrings[m_CurDotStringIndex];

    /// <summary>Advances by at most one step, however much time has passed.</summary>
    public void Update(float timeDelta)
    {
        m_CurDotStringTime += timeDelta;
        if (m_CurDotStringTime <= dotInterval)
            return;
        m_CurDotStringTime = dotInterval > 0 ? m_CurDotStringTime % dotInterval : 0;
        m_CurDotStringIndex = (m_CurDotStringIndex + 1) % m_DotStrings.Length;
    }
}
