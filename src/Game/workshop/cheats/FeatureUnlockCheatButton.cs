/*
 * Ties one button to the lock state of one feature: a click disables the button, and the notice
 * from FeatureUnlockManager hides it. Created adds both handlers and Destroyed removes them.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Button to unlock a feature, shown while it is locked. Has no effect yet.</summary>
public sealed class FeatureUnlockCheatButton : Component
{
    [Authored] internal Button m_UnlockButton;
    [Authored] internal FeatureUnlockType m_FeatureType;

    /// <summary>
    /// Kept so that Destroyed removes the listener from the very instance it was added to.
    /// </summary>
    private FeatureUnlockManager? m_UnlockManager;

    public void UnlockFeature() => m_UnlockButton.IsInteractable = false;

    public void OnFeatureUnlocked() => SceneNodeView.SetActive(m_UnlockButton, false);

    protected override void Created()
    {
        m_UnlockManager = FeatureUnlockManager.Instance;
        m_UnlockManager.AddListener(m_FeatureType, OnFeatureUnlocked);
        m_UnlockButton.Clicked.Add(UnlockFeature);
    }

    protected override void Destroyed()
    {
        m_UnlockButton.Clicked.Remove(UnlockFeature);
        m_UnlockManager?.RemoveListener(m_FeatureType, OnFeatureUnlocked);
    }
}
