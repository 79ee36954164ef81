using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Gives the back key to a screen while that is active.</summary>
public sealed class AndroidBackButtonHandler : Component
{
    public EventList onBackButtonTapped = new();

    protected override void Enabled() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnAndroidBackButtonPressed, true);

    protected override void Disabled() =>
        AndroidBackButtonManager.UnregisterBackButtonAction(OnAndroidBackButtonPressed);

    private void OnAndroidBackButtonPressed() => onBackButtonTapped.Raise();
}
