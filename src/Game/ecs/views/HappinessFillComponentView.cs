/*
 * Plays the decrease effects when the meter is enabled, if they were requested beforehand through
 * the public flag.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class HappinessFillComponentView : AComponentView<HappinessFillComponent>
{
    /// <summary>Effect that was due while the meter was hidden.</summary>
    public bool PlayHappinessDecreaseBoostPfxOnEnable;

    [Authored] internal ParticleEmitter?[] m_HappinessDecreaseBoostPfx = [];

    public ParticleEmitter?[] HappinessDecreaseBoostPfx => m_HappinessDecreaseBoostPfx;

    protected override void Enabled()
    {
        if (!PlayHappinessDecreaseBoostPfxOnEnable)
            return;
        // Cleared so that one request plays once and later enabling stays quiet.
        PlayHappinessDecreaseBoostPfxOnEnable = false;
        foreach (var effect in m_HappinessDecreaseBoostPfx)
        {
            // Empty slots in the authored array are skipped.
            if (effect != null)
                effect.Play();
        }
    }
}
