using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Brisko meter with the chain counter in its centre.</summary>
public sealed class BriskoDialView : Component
{
    private const float SecondsToRead = 1.6f;

    /// <summary>Length from which players notice that a chain has ended.</summary>
    private const int NoticedLength = 3;

    [Authored] internal SceneObject m_Dial = null!;
    [Authored] internal SceneObject m_Face = null!;

    /// <summary>Shown while there is no chain.</summary>
    [Authored] internal SceneObject m_Sign = null!;

    [Authored] internal CanvasFlashAnimController m_Counter = null!;

    /// <summary>Name what is counted, in the order of <see cref="ChainBonusState"/>.</summary>
    [Authored] internal SceneObject[] m_Captions = [];

    /// <summary>Name the action that has ended a chain, in the same order.</summary>
    [Authored] internal SceneObject[] m_Endings = [];

    private ChainBonusState m_Chain;
    private int m_Length;

    /// <summary>What has ended the last chain, and for how many seconds that is still shown.</summary>
    private (ChainBonusState Action, float Seconds) m_Ending;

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
        // A broken chain keeps its caption until its number has disappeared, unless another takes its place.
        var isEnding = m_Dial.IsActive && m_Ending is { Action: not ChainBonusState.None, Seconds: > 0 };
        foreach (var (i, caption) in m_Captions.Index())
            caption.IsActive = m_Counter.IsPlaying && !isEnding && m_Chain == ChainBonusState.Seat + i;
        foreach (var (i, caption) in m_Endings.Index())
            caption.IsActive = isEnding && m_Ending.Action == ChainBonusState.Seat + i;
    }

    private void Follow(ChainableComponent chain)
    {
        m_Ending.Seconds -= Runtime.Clock.FrameTime;
        if (chain.chainAmount > 1)
            (m_Chain, m_Ending) = (chain.currentChain, default);
        else if (m_Length >= NoticedLength)
            m_Ending = (chain.currentChain, SecondsToRead);
        m_Length = chain.chainAmount;
    }
}
