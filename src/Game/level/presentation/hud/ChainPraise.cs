using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Length of a chain, with words for what was done that often in a row.</summary>
public sealed class ChainPraise : Component
{
    /// <summary>In the order of <see cref="ChainBonusState"/>, without its first value.</summary>
    [Authored] internal SceneObject[] m_Words = [];

    public void Show(ChainBonusState chain)
    {
        // Words of neighbouring tables would overlap.
        foreach (var other in Runtime.Scenes.FindAll<ChainPraise>())
        {
            foreach (var words in other.m_Words)
                words.IsActive = false;
        }
        foreach (var (i, words) in m_Words.Index())
            words.IsActive = chain == ChainBonusState.Seat + i;
    }
}
