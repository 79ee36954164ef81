/*
 * Lets the close button and the Android back button leave the overview through the same method.
 * The back action is registered only while the component is enabled, so it does not catch presses
 * meant for other screens.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Closes the overview of all guests and collections.</summary>
public sealed class NewCharacterLibraryViewAll : Component
{
    public void OnCloseButtonPressed()
    {
        CharacterLibraryViewAllEnabledEvent.Post(false);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss");
    }

    protected override void Enabled() => AndroidBackButtonManager.Instance.RegisterBackButtonAction(
        OnCloseButtonPressed, popActionOnBackButtonPressed: true);

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButtonPressed);
}
