namespace Marrowick.Game;

/// <summary>What a screen does when the player wants back.</summary>
public sealed class BackButtonAction(Action? action, bool popActionOnBackButtonPressed, bool staysOnTop = false)
{
    /// <summary>It goes as soon as the key has triggered it.</summary>
    public bool PopActionOnBackButtonPressed { get; } = popActionOnBackButtonPressed;

    /// <summary>What registers later comes below it.</summary>
    public bool StaysOnTop { get; } = staysOnTop;

    /// <summary>Switched off, it still keeps the key from those below it.</summary>
    public bool Enabled { get; set; } = true;

    public void DoAction() => action?.Invoke();

    public bool Equals(Action? other) => action == other;
}
