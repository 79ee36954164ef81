/*
 * Holds back the deletion until the typed text equals the confirmation word, and locks the window
 * while the request runs. Started prepares the word and the input field, and ValueChangeCheck
 * shows the enabled or the disabled confirm button. OnAnswered unlocks the window after a failure;
 * after a success it clears local data and restarts the game once the last popup is closed.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Deletes the player permanently after they have typed a confirmation word. Then the game restarts.</summary>
public sealed class DeleteAccountModal : Component
{
    private const string Sounds = "event:/sfx/general_ui/";
    private const string Title = "DeleteAccountModal:Confirm:Title";
    /// <summary>
    /// Marks the place in the instructions where Started puts the confirmation word.
    /// </summary>
    private const string PlaceOfWord = "${CONFIRM_STRING}";

    [Authored] internal WindowMotion m_Window;
    [Authored] internal InputField m_InputField;

    /// <summary>Text id of the confirmation word.</summary>
    [Authored] internal string m_ConfirmStringKey = "";

    [Authored] internal SceneObject m_ConfirmButtonDisabled;
    [Authored] internal SceneObject m_ConfirmButtonEnabled;
    [Authored] internal Label m_InstructionsLabel;
    [Authored] internal Label m_PlaceholderLabel;

    /// <summary>
    /// While this is empty IsConfirmed stays false, so an empty input field cannot count as a
    /// match.
    /// </summary>
    private string m_ConfirmString = "";

    /// <summary>True while the request is pending.</summary>
    private bool m_IsWaiting;

    /// <summary>Returns false when the word is missing in the language.</summary>
    private bool IsConfirmed => m_ConfirmString.Length > 0 && m_InputField.Text == m_ConfirmString;

    /// <summary>Called when the text changes.</summary>
    public void ValueChangeCheck()
    {
        var canConfirm = IsConfirmed && !m_IsWaiting;
        SceneNodeView.SetActive(m_ConfirmButtonDisabled, !canConfirm);
        SceneNodeView.SetActive(m_ConfirmButtonEnabled, canConfirm);
    }

    /// <summary>Converts input to upper case.</summary>
    public char ValidateInput(string text, int position, char character) => char.ToUpperInvariant(character);

    public void OnConfirmButtonPressed()
    {
        // Checks the conditions again, so the deletion does not depend on which button is visible.
        if (!IsConfirmed || m_IsWaiting)
            return;
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_positive_1");
        // Set before the request, because OnAnswered clears it; set afterwards, it could stay true
        // for good if the answer came at once.
        m_IsWaiting = true;
        ValueChangeCheck();
        VeskaCentralServicesManager.Instance.RequestAccountOperation(AccountAction.DELETE, OnAnswered);
    }

    /// <summary>Ignored while the request is pending, because it cannot be cancelled.</summary>
    public void OnCloseButtonPressed()
    {
        if (m_Window.IsClosing || m_IsWaiting)
            return;
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_dismiss_1");
        m_Window.Leave();
    }

    protected override void Started()
    {
        var texts = StringManager.Instance;
        // The comparison is case-sensitive and ValidateInput raises each typed letter, so the word
        // must be upper case too: typing "abc" gives "ABC".
        if (texts.HasString(m_ConfirmStringKey))
            m_ConfirmString = texts.GetString(m_ConfirmStringKey).ToUpperInvariant();
        m_InstructionsLabel.Text = m_InstructionsLabel.Text.Replace(PlaceOfWord, m_ConfirmString);
        m_PlaceholderLabel.Text = m_ConfirmString;
        m_InputField.Validator = ValidateInput;
        m_InputField.Text = "";
        // Sets the buttons for the empty field without relying on a change event.
        ValueChangeCheck();
    }

    private static void BeginAnew()
    {
        GlobalStoreManager.Instance.CurrentGlobalStoreResponse?.ClearCachedValues();
        SessionManager.Instance.RestartGame(useForcedRestartScene: false);
    }

    private void OnAnswered(AccountStatus status)
    {
        // Cleared before ValueChangeCheck reads it. The typed word is still in the field, so after
        // a failure the player can confirm again at once.
        m_IsWaiting = false;
        if (status.Code != AccountStatus.ErrorCode.Success)
        {
            ValueChangeCheck();
            SceneUtils.DisplayGenericMessagePopup(StringManager.Instance.GetString(Title), status.Error ?? "");
            return;
        }
        // Local data goes only after the server has confirmed the deletion; a failed request
        // leaves it untouched.
        LocalSaveManager.Instance.DeletePlayerPrefsForPlayerDelete();
        NotificationManager.Instance.CancelAllLocalNotifications();
        // The restart waits until the player has closed this message.
        SceneUtils.DisplayGenericLocalizedMessagePopup(
            Title, "DeleteAccountModal:Confirm:Desc", messagePopupClosedDelegate: BeginAnew);
    }
}
