using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Registers a screen for the back key while it is active.</summary>
public sealed class AndroidBackButtonHandler : Component
{
    public EventList onBackButtonTapped = new();

    /// <summary>
    /// Keeps the registration after the first press, for screens that close with a delay, so that the next press does
    /// not reach the screen below.
    /// </summary>
    [Authored] internal bool m_KeepsKey;

    protected override void Enabled() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnAndroidBackButtonPressed, !m_KeepsKey);

    protected override void Disabled() =>
        AndroidBackButtonManager.UnregisterBackButtonAction(OnAndroidBackButtonPressed);

    private void OnAndroidBackButtonPressed() => onBackButtonTapped.Raise();
}
