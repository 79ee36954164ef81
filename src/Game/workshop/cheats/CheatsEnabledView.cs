/*
 * Deactivates the listed objects when enabled and again after each cheat toggle event, as
 * CheatsController.SetActive only ever hides them.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Hides developer tools in player builds.</summary>
public sealed class CheatsEnabledView : Component
{
    [Authored] internal SceneObject[] m_ActiveIfCheatsEnabled = [];

    private bool m_IsListening;

    public void OnCheatsChanged(GameEvent? gameEvent) =>
        CheatsController.Instance.SetActive(m_ActiveIfCheatsEnabled);

    protected override void Enabled()
    {
        // Enabled can run repeatedly, but the observer is removed only on destruction, so the flag
        // prevents a second registration.
        if (!m_IsListening)
            GameEventManager.AddObserver<OnCheatsEnabledTogglePressed>(OnCheatsChanged);
        m_IsListening = true;
        OnCheatsChanged(null);
    }

    protected override void Destroyed() =>
        GameEventManager.RemoveObserver<OnCheatsEnabledTogglePressed>(OnCheatsChanged);
}
