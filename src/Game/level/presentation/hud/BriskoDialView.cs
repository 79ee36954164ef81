using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Brisko meter with the chain counter in its centre.</summary>
public sealed class BriskoDialView : Component
{
    /// <summary>The counter shows longer chains like this one.</summary>
    internal const int LongestChain = 10;

    [Authored] internal SceneObject m_Dial = null!;
    [Authored] internal SceneObject m_Face = null!;

    /// <summary>Shown while there is no chain.</summary>
    [Authored] internal SceneObject m_Sign = null!;

    [Authored] internal CanvasFlashAnimController m_Counter = null!;

    /// <summary>Name what is counted, in the order of <see cref="ChainBonusState"/>.</summary>
    [Authored] internal SceneObject[] m_Captions = [];

    private ChainBonusState m_Chain;
    private int m_Length;

    /// <summary>Returns the label of the counter for a chain that nothing follows, such as after a lost guest.</summary>
    internal static string BrokenLabel(int length) => $"{length}x_broken";

    protected override void Created()
    {
        m_Dial.IsActive = m_Face.IsActive =
            FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.FrenzyMeter);
        ShowChain();
    }

    protected override void LateFrame() => ShowChain();

    private void ShowChain()
    {
        m_Sign.IsActive = m_Dial.IsActive && !m_Counter.IsPlaying;
        if (Contexts.sharedInstance.game.GetGroup(GameMatcher.Chainable).First is { chainable: var chain })
            Follow(chain);
        // An ended chain keeps its caption until its number has disappeared. While the meter drains, nothing fills it.
        var isExplained = m_Counter.IsPlaying && !BriskoModeUtils.IsFrenzyEnabled;
        foreach (var (i, caption) in m_Captions.Index())
            caption.IsActive = isExplained && m_Chain == ChainBonusState.Seat + i;
    }

    private void Follow(ChainableComponent chain)
    {
        if (chain.chainAmount > 1)
            m_Chain = chain.currentChain;
        else if (m_Length > 1 && chain.currentChain == ChainBonusState.None && m_Dial.IsActive)
            m_Counter.PlaySequence([BrokenLabel(Math.Min(m_Length, LongestChain))], false);
        m_Length = chain.chainAmount;
    }
}
