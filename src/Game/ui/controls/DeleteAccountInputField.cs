namespace Marrowick.Game;

/// <summary>An input field that also tells when the player takes letters back.</summary>
public sealed class DeleteAccountInputField : OrbanitInputField
{
    public event Action? OnBackspacePressed;

    protected override void Frame()
    {
        base.Frame();
        if (BackspaceWentDown)
            InvokeUtils.ProtectedInvoke(OnBackspacePressed);
    }
}
