using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Asks for the name that other players see, before the first leaderboard. Who closes the window keeps the suggested one,
/// and can choose another beside the own picture. Later changes have a price.
/// </summary>
public sealed partial class NameEntryModal : Component
{
    private const string Sounds = "event:/sfx/general_ui/";

    [Authored] internal WindowMotion m_Window = null!;

    /// <summary>Shown for the first name, which is free.</summary>
    [Authored] internal SceneObject m_SubmitNameButton;

    [Authored] internal OrbanitInputField m_NameField;
    [Authored] internal AsyncImageLAF? m_ChangeCurrencyIcon;
    [Authored] internal Label? m_ChangeCurrencyValue;
    [Authored] internal NameEntryType m_NameEntryType;

    /// <summary>Whether the player can close the window without entering a name.</summary>
    [Authored] internal bool m_CanBeLeft;

    // Shown to players who were invited by a friend.
    [Authored] internal Label? m_InviterName;
    [Authored] internal AsyncImageLAF? m_InviterMementoIcon;

    private bool m_IsSending;

    /// <summary>Raised when the window is gone.</summary>
    public event Action? OnDismiss;

    public enum NameEntryType
    {
        Enter = 0,
        Change = 1,
    }

    /// <summary>Ignores the back key where there is no way back, so that it does not close the screen below.</summary>
    private Action BackAction => m_CanBeLeft ? DismissModal : static () => { };

    /// <summary>Returns true when others would see a number instead of a name.</summary>
    public static bool IsNameMissing() => PlayerDataController.Instance.Player is { DisplayName: var name }
        && (name.Length == 0 || name.StartsWith(PlayerDataController.DEFAULT_PLAYER_NAME_PREFIX, StringComparison.Ordinal));

    /// <summary>Returns true until the player has chosen a name. Keeping the suggested one is no choice.</summary>
    public static bool IsNameFree() =>
        IsNameMissing() || PlayerDataController.Instance.Player is { DisplayName: var name } && IsSuggestion(name);

    /// <summary>Returns a friendly name, such as "Chef 3475", for a player who has not chosen any.</summary>
    public static string GetShownName(string name) =>
        name.StartsWith(PlayerDataController.DEFAULT_PLAYER_NAME_PREFIX, StringComparison.Ordinal)
            ? StringManager.Instance.GetString(
                "NameEntryModal:Suggestion", [name[PlayerDataController.DEFAULT_PLAYER_NAME_PREFIX.Length..]])
            : name;

    /// <summary>Returns "You" until the player has chosen a name: nobody recognizes themselves by a number.</summary>
    public static string GetOwnName(string name) => IsNameMissing() || IsSuggestion(name)
        ? StringManager.Instance.GetString("LeaderboardModal:You")
        : GetShownName(name);

    /// <summary>Returns whether it is a name such as "Chef 3475", which the player has kept without choosing one.</summary>
    private static bool IsSuggestion(string name) =>
        PlayerDataController.Instance is { hasCustomUsername: false, Player.UserName: var number }
        && name.EndsWith(" " + number[PlayerDataController.DEFAULT_PLAYER_NAME_PREFIX.Length..], StringComparison.Ordinal);

    /// <summary>Does nothing when the player has a name, or has closed the window since the start of the game.</summary>
    public static void OpenIfNameIsMissing()
    {
        if (!IsNameMissing() || GameState.Of<Refusal>().IsMade)
            return;
        MapContentQueue.CountNews();
        SceneManager.Instance.ForcePushScene(ScenePaths.kNameEntryModal);
    }

    /// <param name="eventId">Unused: names are the same in all events.</param>
    public void Populate(int eventId)
    {
        m_NameField.Text = PlayerDataController.Instance.Player is { } player && !IsNameMissing()
            ? IsSuggestion(player.DisplayName) ? "" : player.DisplayName
            : SuggestName();
        OnNameChanged(m_NameField.Text);
        if (LTEventUtils.GetNameChangeCost()?.components is not [var price, ..])
            return;
        if (m_ChangeCurrencyIcon != null)
            m_ChangeCurrencyIcon.SetSpriteAsync(price.GetIcon());
        if (m_ChangeCurrencyValue != null)
            m_ChangeCurrencyValue.Text = m_ChangeCurrencyIcon == null
                ? IconUtils.FormatItemQuantityWithInlineIconTag(price)
                : StringUtils.FormatNumber(price.quantity);
    }

    public void PopulateOptionalInvitesDetails()
    {
        var invitee = InviteeManager.Instance;
        if (invitee.InviterName.Length > 0 && m_InviterName != null)
            m_InviterName.Text = invitee.InviterName;
        if (m_InviterMementoIcon != null)
            m_InviterMementoIcon.SetSpriteAsync(MementoIcons.Find(invitee.InviterMementoId) ?? MementoIcons.None);
    }

    public void OnNameChanged(string value) =>
        GameObjectUtils.LazySetActive(m_SubmitNameButton, value.Length > 0 && !m_IsSending);

    public void OnSubmitNameButtonPressed()
    {
        if (m_IsSending)
            return;
        Send();
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_positive");
    }

    /// <summary>Leads to the store when the player cannot afford the change.</summary>
    public void OnChangeNameButtonPressed()
    {
        if (m_IsSending)
            return;
        var icon = IconUtils.LoadSprite(new AssetPath("bundle_icons", "icon_name_change"));
        var shown = StoreUIUtils.OpenInsufficientCurrencyIfNeeded(
            LTEventUtils.GetNameChangeCost(), "name_change", icon, (success, _) => SetNameFromStoredValue(success));
        if (shown == StoreUIUtils.OpenICFlowResult.None)
            SetNameFromStoredValue(true);
    }

    /// <param name="success">Whether the player can pay now.</param>
    public void SetNameFromStoredValue(bool success)
    {
        if (success && Live.Exists(m_NameField))
            Send();
    }

    public void SetNameCallback(bool success, string name, string error, ItemQuantity[] costs)
    {
        if (!Live.Exists(m_NameField))
            return;
        m_IsSending = false;
        if (success)
        {
            m_NameField.Text = name;
            DismissModal();
            AudioManager.Instance.PlaySound(Sounds + "tap_generic_positive_3");
            return;
        }
        if (error.Length > 0)
            SceneUtils.DisplayGenericLocalizedMessagePopup("NameEntryModal:TitleNameError", error);
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_negative_2");
        m_NameField.IsInteractable = true;
        OnNameChanged(m_NameField.Text);
    }

    public void DismissModal()
    {
        if (m_Window.IsClosing)
            return;
        GameState.Of<Refusal>().IsMade |= IsNameMissing();
        m_Window.CloseThen(Leave);
    }

    protected override void Enabled()
    {
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(BackAction, popActionOnBackButtonPressed: false);
        m_NameField.Changed.Add(OnNameChanged);
        if (m_NameEntryType == NameEntryType.Enter)
            m_NameField.Submitted.Add(OnNameSubmitted);
    }

    protected override void Started()
    {
        Populate(LTEventUtils.GetCurrentEventId());
        PopulateOptionalInvitesDetails();
        StartFollowingKeyboard();
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_positive_2");
    }

    protected override void Frame() => LerpNameModal();

    protected override void Disabled()
    {
        AndroidBackButtonManager.UnregisterBackButtonAction(BackAction);
        m_NameField.Changed.RemoveAll();
        m_NameField.Submitted.RemoveAll();
    }

    private void OnNameSubmitted(string name)
    {
        if (name.Length > 0)
            OnSubmitNameButtonPressed();
    }

    /// <summary>Suggests a name that is probably free, so that a single tap is enough.</summary>
    private static string SuggestName()
    {
        var name = PlayerDataController.Instance.Player?.UserName ?? "";
        if (PlayerDataController.Instance.hasCustomUsername)
            return name.Replace('_', ' ')[..Math.Min(name.Length, 16)];
        return name.Length > 0 ? GetShownName(name) : StringManager.Instance.GetString("NameEntryModal:Suggestion", [""]);
    }

    /// <summary>Closes even during a scene change, so that a saved name is not asked for again.</summary>
    private void Leave() => SceneManager.Instance.PopScene(SceneObject.Scene, allowWhenTransitioning: true, _ =>
    {
        InvokeUtils.ProtectedInvoke(OnDismiss);
        TutorialManager.Instance.PerformTutorialAction(TutorialActionType.DisplayNameEntryComplete);
    });

    private void Send()
    {
        m_IsSending = true;
        GameObjectUtils.LazySetActive(m_SubmitNameButton, false);
        m_NameField.IsInteractable = false;
        PlayerHttpController.Instance.RequestSetDisplayName(m_NameField.Text.Trim(), SetNameCallback);
    }

    private sealed class Refusal
    {
        public bool IsMade;
    }
}
