using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets the boosts come in that a level begins with. They are made up.</summary>
public sealed class TestBoostIntroSequencer : Component
{
    [Authored] internal BoostEffectData[] m_BoostEffects = [];
    [Authored] internal BoostIntroSequencer m_Sequencer = null!;

    /// <summary>Made the first time, and used again.</summary>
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

    /// <summary>The one effect of a boost.</summary>
    public sealed class BoostEffectData
    {
        public BoostEffect.Type type;
        public int value;
    }
}
