/*
 * Sends a chosen name to the server and stores it once it is accepted. Started unlocks the input
 * only for a player who is logged in and has no custom name yet. OnConfirmUsernameButton checks
 * the name locally, locks the input and makes the request; OnAnswered then closes the window or
 * unlocks it for another try. The field's IsInteractable doubles as the guard against a second
 * request.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets the player choose a permanent, unique user name.</summary>
public sealed class SelectUsernameView : PlainWindow
{
    private const int Shortest = 5;
    private const int Longest = 20;

    [Authored] internal InputField UsernameField = null!;
    [Authored] internal ButtonAdv ConfirmUsernameButton = null!;
    [Authored] internal Label ErrorMessageText = null!;

    public void OnConfirmUsernameButton()
    {
        if (!UsernameField.IsInteractable)
            return;
        // Trimmed first, so that outer spaces neither count towards the length nor fail the check
        // for spaces.
        var name = UsernameField.Text.Trim();
        AudioManager.Instance.PlaySound(TapSound);
        if (FindError(name) is { } error)
        {
            AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_negative_1");
            SceneUtils.DisplayGenericLocalizedMessagePopup("UserNameError:Title", error);
            return;
        }
        SetInteractable(false);
        PlayerHttpController.Instance.RequestSetUsername(name, OnAnswered);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_2");
    }

    public void PerformTextEditedAction(string text) =>
        TutorialManager.Instance.PerformTutorialAction(TutorialActionType.TextBoxEdited);

    protected override void Started()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/swish_multi");
        UsernameField.Changed.Add(PerformTextEditedAction);
        UsernameField.Submitted.Add(OnSubmitted);
        var player = PlayerDataController.Instance;
        var isChosen = player.hasCustomUsername;
        if (isChosen)
            UsernameField.Text = player.Player!.UserName;
        // Not being logged in takes precedence over a name that is already set.
        ErrorMessageText.Localize(
            !SessionManager.Instance.IsLoggedIn ? "SelectUsername:NotLoggedIn"
            : isChosen ? "SelectUsername:AlreadySet"
            : "SelectUsername:Text");
        SetInteractable(SessionManager.Instance.IsLoggedIn && !isChosen);
    }

    /// <summary>
    /// Returns the text key of the first error, or null. Lengths 5 and 20 both pass; "a-b" gives
    /// the length error, because length is tested before characters.
    /// </summary>
    private static string? FindError(string name) =>
        name.Length is < Shortest or > Longest ? "UserNameError:Length"
        : name.Contains('-') || name.Contains(' ') ? "UserNameError:InvalidChar"
        : null;

    /// <summary>Notifies the tutorial, which waits for the button.</summary>
    private void OnSubmitted(string text)
    {
        // During a tutorial Enter submits nothing, and the player has to press the button.
        if (!TutorialManager.Instance.InTutorialMode)
            OnConfirmUsernameButton();
    }

    private void OnAnswered(bool successful, string name, string error)
    {
        if (successful)
        {
            // Comes before the check for the window, so an accepted name is stored even if the
            // view is gone.
            PlayerDataController.Instance.UpdatedUserNameReceived(name, null);
            NotificationManager.Instance.EnableNotificationsIfApplicable();
        }
        else if (error.Length > 0)
        {
            SceneUtils.DisplayGenericLocalizedMessagePopup("UserNameError:Title", error);
        }
        if (!Live.Exists(this))
            return;
        if (successful)
            Leave();
        else
            SetInteractable(true);
    }

    private void SetInteractable(bool isInteractable)
    {
        UsernameField.IsInteractable = isInteractable;
        ConfirmUsernameButton.SceneObject.IsActive = isInteractable;
    }
}
