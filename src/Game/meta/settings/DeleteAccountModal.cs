using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Deletes the player for good, once he has written the word for it. Then the game begins anew.</summary>
public sealed class DeleteAccountModal : Component
{
    private const string Sounds = "event:/sfx/general_ui/";
    private const string Title = "DeleteAccountModal:Confirm:Title";
    private const string PlaceOfWord = "${CONFIRM_STRING}";

    [Authored] internal WindowMotion? m_Window;
    [Authored] internal InputField? m_InputField;

    /// <summary>The id of the word.</summary>
    [Authored] internal string m_ConfirmStringKey = "";

    [Authored] internal SceneObject? m_ConfirmButtonDisabled;
    [Authored] internal SceneObject? m_ConfirmButtonEnabled;
    [Authored] internal Label? m_InstructionsLabel;
    [Authored] internal Label? m_PlaceholderLabel;

    private string m_ConfirmString = "";

    /// <summary>The answer is still to come.</summary>
    private bool m_IsWaiting;

    /// <summary>Without a word there is nothing to confirm.</summary>
    private bool IsConfirmed =>
        m_InputField != null && m_ConfirmString.Length > 0 && m_InputField.Text == m_ConfirmString;

    /// <summary>The player has written something.</summary>
    public void ValueChangeCheck()
    {
        var canConfirm = IsConfirmed && !m_IsWaiting;
        SceneNodeView.SetActive(m_ConfirmButtonDisabled, !canConfirm);
        SceneNodeView.SetActive(m_ConfirmButtonEnabled, canConfirm);
    }

    /// <summary>All letters become large ones.</summary>
    public char ValidateInput(string text, int position, char character) => char.ToUpperInvariant(character);

    public void OnConfirmButtonPressed()
    {
        if (!IsConfirmed || m_IsWaiting)
            return;
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_positive_1");
        m_IsWaiting = true;
        ValueChangeCheck();
        VeskaCentralServicesManager.Instance.RequestAccountOperation(AccountAction.DELETE, OnAnswered);
    }

    /// <summary>Not while the answer is to come: it may be too late.</summary>
    public void OnCloseButtonPressed()
    {
        if (m_Window == null || m_Window.IsClosing || m_IsWaiting)
            return;
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_dismiss_1");
        m_Window.Leave();
    }

    protected override void Started()
    {
        var texts = StringManager.Instance;
        if (texts.HasString(m_ConfirmStringKey))
            m_ConfirmString = texts.GetString(m_ConfirmStringKey).ToUpperInvariant();
        if (m_InstructionsLabel != null)
            m_InstructionsLabel.Text = m_InstructionsLabel.Text.Replace(PlaceOfWord, m_ConfirmString);
        if (m_PlaceholderLabel != null)
            m_PlaceholderLabel.Text = m_ConfirmString;
        if (m_InputField != null)
        {
            m_InputField.Validator = ValidateInput;
            m_InputField.Text = "";
        }
        ValueChangeCheck();
    }

    private static void BeginAnew()
    {
        GlobalStoreManager.Instance.CurrentGlobalStoreResponse?.ClearCachedValues();
        SessionManager.Instance.RestartGame(useForcedRestartScene: false);
    }

    private void OnAnswered(AccountStatus status)
    {
        m_IsWaiting = false;
        if (status.Code != AccountStatus.ErrorCode.Success)
        {
            ValueChangeCheck();
            SceneUtils.DisplayGenericMessagePopup(StringManager.Instance.GetString(Title), status.Error ?? "");
            return;
        }
        LocalSaveManager.Instance.DeletePlayerPrefsForPlayerDelete();
        NotificationManager.Instance.CancelAllLocalNotifications();
        SceneUtils.DisplayGenericLocalizedMessagePopup(
            Title, "DeleteAccountModal:Confirm:Desc", messagePopupClosedDelegate: BeginAnew);
    }
}
