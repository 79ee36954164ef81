/*
 * Shows an amount of event currency and leads the player to where it can be earned. Populate fills
 * the labels and keeps the event id, which OnButtonPressed uses to look for an active run. With a
 * run the button goes to a level, without one to the announcement; the close button and the back
 * key run OnClosed instead.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tells the player that they need more of an event's currency, and leads to the event.</summary>
public sealed class NotEnoughNIPCurrencyModal : Component
{
    [Authored] internal WindowMotion m_Window = null!;
    [Authored] internal Label m_TitleText;
    [Authored] internal Label m_MessageText;
    [Authored] internal Label m_RequiredCurrencyText;
    [Authored] internal AsyncImageLAF m_CurrencyIcon;

    private int m_EventId;

    /// <summary>Leads back to where the player came from.</summary>
    internal Action? OnClosed { get; set; }

    public static void PushModal(int requiredCurrency, int eventId) => SceneUtils.PushAndFill<NotEnoughNIPCurrencyModal>(
        ScenePaths.kNotEnoughNIPCurrencyModal, modal => modal.Populate(requiredCurrency, eventId));

    public void Populate(int requiredCurrency, int eventId)
    {
        m_EventId = eventId;
        // Event 7 gives the keys NotEnoughNIPCurrency:nip7_Title and
        // NotEnoughNIPCurrency:nip7_Message.
        var name = $"nip{eventId}";
        m_TitleText.Localize($"NotEnoughNIPCurrency:{name}_Title");
        m_MessageText.Localize($"NotEnoughNIPCurrency:{name}_Message");
        m_RequiredCurrencyText.Localize("NotEnoughNIPCurrency:Currency", [StringUtils.FormatNumber(requiredCurrency)]);
        m_CurrencyIcon.SetSpriteAsync(LTEventUtils.GetEvent(eventId)?.GetStarIcon());
    }

    /// <summary>Opens the level with the easiest remaining star, or the announcement of the event.</summary>
    public void OnButtonPressed()
    {
        if (m_Window.IsClosing)
            return;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_1");
        var now = ServerTimeController.Instance.GetServerDateTime();
        // Checked at the press, not at opening, so an event that ended in between takes the path
        // below.
        if (m_EventId > 0 && LTEventUtils.GetActiveEventInstance(m_EventId, now) is { } instance)
        {
            // Leave is not called on this path, as the navigation removes the popups. If no level
            // has a star left to earn, the path is Undefined.
            DeepLinkHelper.NavigateToEventLevelSelectAndRemovePopups(
                instance, LTEventUtils.GetLTLevelWithLowestStarToEarn(instance)?.Path ?? LevelPath.Undefined);
            return;
        }
        Log.Warning("Event instance null while no Not Enough NIP Currency Modal");
        // The announcement opens only after this window has left. Without a positive event id the
        // window just closes.
        m_Window.Leave(() =>
        {
            if (m_EventId > 0)
                NIPEventComingSoonModal.Show(m_EventId);
        });
    }

    /// <summary>
    /// OnClosed is read at this call, so it has to be set before the player closes the window.
    /// </summary>
    public void OnCloseButton() => m_Window.Leave(OnClosed);

    protected override void Enabled() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnCloseButton, popActionOnBackButtonPressed: false);

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButton);
}
