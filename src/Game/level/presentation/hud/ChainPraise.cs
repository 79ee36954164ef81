using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Length of a chain, with words for what was done that often in a row.</summary>
public sealed class ChainPraise : Component
{
    /// <summary>Distance from the middle of the number to the words, in world units.</summary>
    private const float NumberWidth = 0.17f;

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
        {
            words.IsActive = chain == ChainBonusState.Seat + i;
            if (!words.IsActive)
                continue;
            var width = words.FindAllBelow<WorldLabel>().First().Block.Bounds.Width;
            words.Transform.LocalPosition = new Vector3(NumberWidth + width / 2, 0, 0);
            Transform.LocalPosition = new Vector3(-(NumberWidth + width) / 2, 0, 0);
        }
    }
}
