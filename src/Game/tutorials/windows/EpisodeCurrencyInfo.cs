/*
 * Closes its own scene at most once, on DismissModal or the back key. Started registers
 * DismissModal as the back action; DismissModal and Destroyed both take it off, so that the key
 * does not call a window that is gone.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Explains what an episode's currency is for.</summary>
public sealed class EpisodeCurrencyInfo : Component
{
    private bool m_Dismissing;

    public void DismissModal()
    {
        if (m_Dismissing)
            return;
        m_Dismissing = true;
        AndroidBackButtonManager.UnregisterBackButtonAction(DismissModal);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        SceneManager.Instance.PopScene(SceneObject.Scene, true);
    }

    protected override void Started() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(DismissModal, true);

    protected override void Destroyed() => AndroidBackButtonManager.UnregisterBackButtonAction(DismissModal);
}
