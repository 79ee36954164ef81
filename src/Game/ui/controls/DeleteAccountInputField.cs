namespace Marrowick.Game;

/// <summary>Input field that also reports deleted characters.</summary>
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
