using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Short text that slides in and out. A new one waits until the previous one is gone.</summary>
public sealed class ToasterMessage : Component
{
    private const string Hidden = "default", Shown = "toastShown", Showing = "showToast", Hiding = "hideToast";

    [Authored] internal Animator m_Animator;
    [Authored] internal Label m_MessageText;

    public string? nextMessage;

    /// <summary>Whether it has fully appeared, or soon will.</summary>
    internal bool IsShown => State is Showing or Shown;

    private string? State => m_Animator.CurrentState()?.Name;

    public void ShowMessage(string message)
    {
        if (State == Shown)
        {
            m_Animator.Play(Hiding);
            nextMessage = message;
            return;
        }
        m_MessageText.Text = message;
        m_Animator.Play(Showing);
    }

    /// <summary>Hides the message if it is fully visible, and drops one that is waiting.</summary>
    public void Hide()
    {
        if (State != Shown)
            return;
        nextMessage = null;
        m_Animator.Play(Hiding);
    }

    protected override void Frame()
    {
        if (nextMessage is not { } message || State != Hidden)
            return;
        nextMessage = null;
        ShowMessage(message);
    }
}
