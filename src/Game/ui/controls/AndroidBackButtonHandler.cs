using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Gives the back key to a screen while that is active.</summary>
public sealed class AndroidBackButtonHandler : Component
{
    public EventList onBackButtonTapped = new();

    /// <summary>For a screen that outlasts the first press: the next must not reach what lies below.</summary>
    [Authored] internal bool m_KeepsKey;

    protected override void Enabled() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnAndroidBackButtonPressed, !m_KeepsKey);

    protected override void Disabled() =>
        AndroidBackButtonManager.UnregisterBackButtonAction(OnAndroidBackButtonPressed);

    private void OnAndroidBackButtonPressed() => onBackButtonTapped.Raise();
}
