/*
 * Listens on the game context's publisher entity for the start and end of the helper boost, and
 * plays the intro sequence or the outro. The same class serves Brisko mode and normal play; the
 * flag decides which starts an instance answers.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays an animation while a boost speeds up the venue's helper.</summary>
public sealed class FlashAnimHelperBoostListener : Component, IHelperBoostStartListener, IHelperBoostEndListener
{
    [Authored] internal string[] m_IntroSequence = ["intro", "loop"];
    [Authored] internal string m_Outro = "outro";

    /// <summary>True for Brisko mode, false for all other times.</summary>
    [Authored] internal bool m_IsBriskoModeAnimation;

    private GameContextPublisher? m_Publisher;
    /// <summary>
    /// Remembers that this instance played the intro, so that only it plays the outro.
    /// </summary>
    private bool m_IsPlaying;

    public void OnHelperBoostStart(GameEntity entity)
    {
        // Both values must agree: an instance for Brisko mode ignores normal boosts, and one for
        // normal play ignores those during Brisko mode.
        if (m_IsBriskoModeAnimation != BriskoModeUtils.IsFrenzyEnabled)
            return;
        m_IsPlaying = true;
        FlashAnimController.TryPlayThenHide(SceneObject, m_IntroSequence);
    }

    public void OnHelperBoostEnd(GameEntity entity)
    {
        // The mode is not checked again, so the outro still follows if the mode has changed since
        // the start.
        if (!m_IsPlaying)
            return;
        m_IsPlaying = false;
        FlashAnimController.TryPlayThenHide(SceneObject, m_Outro);
    }

    protected override void Enabled()
    {
        m_Publisher ??= new GameContextPublisher(Contexts.sharedInstance.game);
        var listener = m_Publisher.GetOrCreate();
        if (!listener.hasHelperBoostStartListener)
            listener.AddHelperBoostStartListener(this);
        if (!listener.hasHelperBoostEndListener)
            listener.AddHelperBoostEndListener(this);
    }

    protected override void Disabled()
    {
        var listener = m_Publisher?.Get();
        if (listener is { hasHelperBoostStartListener: true })
            listener.RemoveHelperBoostStartListener(this);
        if (listener is { hasHelperBoostEndListener: true })
            listener.RemoveHelperBoostEndListener(this);
    }
}
