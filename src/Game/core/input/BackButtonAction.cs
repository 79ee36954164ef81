namespace Marrowick.Game;

/// <summary>Action that a screen registers for the back key.</summary>
public sealed class BackButtonAction(Action? action, bool popActionOnBackButtonPressed, bool staysOnTop = false)
{
    /// <summary>Whether the action is removed after one press.</summary>
    public bool PopActionOnBackButtonPressed { get; } = popActionOnBackButtonPressed;

    /// <summary>Whether later registrations go below this one.</summary>
    public bool StaysOnTop { get; } = staysOnTop;

    /// <summary>A disabled action still blocks those below it.</summary>
    public bool Enabled { get; set; } = true;

    public void DoAction() => action?.Invoke();

    public bool Equals(Action? other) => action == other;
}
