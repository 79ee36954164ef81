using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays the introduction of made-up boosts at the start of a level.</summary>
public sealed class TestBoostIntroSequencer : Component
{
    [Authored] internal BoostEffectData[] m_BoostEffects = [];
    [Authored] internal BoostIntroSequencer m_Sequencer = null!;

    /// <summary>Created on first use.</summary>
    private Boost[]? m_ActiveBoosts;

    public static Boost[] CreateBoosts(BoostEffectData[] effects) =>
        Array.ConvertAll(effects, static effect => new Boost(effect.type, effect.value));

    public void StartSequence()
    {
        m_ActiveBoosts ??= CreateBoosts(m_BoostEffects);
        m_Sequencer.ActiveBoosts = m_ActiveBoosts;
        PlayerDataController.Instance.BoostConsumer.ActiveItems = m_ActiveBoosts;
        m_Sequencer.StartSequence();
    }

    /// <summary>Single effect of a boost.</summary>
    public sealed class BoostEffectData
    {
        public BoostEffect.Type type;
        public int value;
    }
}
