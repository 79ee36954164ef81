using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Brisko meter with the chain counter in its centre.</summary>
public sealed class BriskoDialView : Component
{
    [Authored] internal SceneObject m_Dial = null!;
    [Authored] internal SceneObject m_Face = null!;

    /// <summary>Shown while there is no chain.</summary>
    [Authored] internal SceneObject m_Sign = null!;

    [Authored] internal CanvasFlashAnimController m_Counter = null!;

    /// <summary>Name what is counted, in the order of <see cref="ChainBonusState"/>.</summary>
    [Authored] internal SceneObject[] m_Captions = [];

    private ChainBonusState m_Chain;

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
        // A broken chain keeps its caption until its number has disappeared.
        if (Contexts.sharedInstance.game.GetGroup(GameMatcher.Chainable).First is { chainable: { chainAmount: > 1 } chain })
            m_Chain = chain.currentChain;
        foreach (var (i, caption) in m_Captions.Index())
            caption.IsActive = m_Counter.IsPlaying && m_Chain == ChainBonusState.Seat + i;
    }
}
