using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Brisko meter with the chain counter in its centre.</summary>
public sealed class BriskoDialView : Component
{
    private const float PauseCaptionSeconds = 3;

    [Authored] internal SceneObject m_Dial = null!;
    [Authored] internal SceneObject m_Face = null!;

    /// <summary>Shown while there is no chain.</summary>
    [Authored] internal SceneObject m_Sign = null!;

    [Authored] internal CanvasFlashAnimController m_Counter = null!;

    /// <summary>Name what is counted, in the order of <see cref="ChainBonusState"/>.</summary>
    [Authored] internal SceneObject[] m_Captions = [];

    /// <summary>Says after a pause that it has ended the chain.</summary>
    [Authored] internal SceneObject m_PauseCaption = null!;

    private ChainBonusState m_Chain;
    private bool m_HasChain, m_HasPausedChain;
    private double m_ExplainsPauseUntil;

    protected override void Created()
    {
        m_Dial.IsActive = m_Face.IsActive =
            FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.FrenzyMeter);
        ShowChain();
    }

    protected override void LateFrame() => ShowChain();

    private void ShowChain()
    {
        var context = Contexts.sharedInstance.game;
        m_Sign.IsActive = m_Dial.IsActive && !m_Counter.IsPlaying;
        // A broken chain keeps its caption until its number has disappeared.
        var chain = context.GetGroup(GameMatcher.Chainable).First?.chainable;
        if (chain?.chainAmount > 1)
            m_Chain = chain.currentChain;
        WatchPause(context.isPaused, chain?.chainAmount > 1);
        foreach (var (i, caption) in m_Captions.Index())
            caption.IsActive = !m_PauseCaption.IsActive && m_Counter.IsPlaying && m_Chain == ChainBonusState.Seat + i;
    }

    private void WatchPause(bool isPaused, bool hasChain)
    {
        if (isPaused)
        {
            m_HasPausedChain |= m_HasChain;
        }
        else
        {
            if (m_HasPausedChain)
                m_ExplainsPauseUntil = Runtime.Clock.GameTime + PauseCaptionSeconds;
            (m_HasChain, m_HasPausedChain) = (hasChain, false);
        }
        m_PauseCaption.IsActive = m_Dial.IsActive && Runtime.Clock.GameTime < m_ExplainsPauseUntil;
    }
}
