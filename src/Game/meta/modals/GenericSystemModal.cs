/*
 * Fills a message window from a server record, drops it in through FallingPanel and reports it to
 * the server when asked to. Show pushes the scene and runs Populate on the new instance before the
 * caller hears of success. Closing goes through DismissModal, which waits for the server's answer
 * if a report is still due. The link button reports without waiting and then follows the link.
 * m_CallDismissAPI and m_IsDismissing are the shared state that keeps reports and closings from
 * being repeated.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Message from the server with a picture and a link button.</summary>
public sealed class GenericSystemModal : Component
{
    [Authored] internal FallingPanel m_Motion = null!;

    /// <summary>Uses the first colour of the message, and the banner the second.</summary>
    [Authored] internal Image m_BackgroundTintImage;
    [Authored] internal Image m_BannerImage;
    [Authored] internal Image m_MainImage;

    /// <summary>Frame of the picture, hidden when the message has none.</summary>
    [Authored] internal SceneObject m_Banner = null!;
    [Authored] internal Label m_TitleText = null!;
    [Authored] internal Label m_DescriptionText1 = null!;
    [Authored] internal Label m_DescriptionText2 = null!;
    [Authored] internal SceneObject m_CloseButton = null!;
    [Authored] internal Label m_DeeplinkLabel = null!;
    [Authored] internal MarrowickUITimer m_Timer = null!;

    /// <summary>
    /// Null when Populate received no record; the link button then does nothing.
    /// </summary>
    private SystemModal? m_Modal;
    private bool m_IsDismissing;

    /// <summary>Whether closing the window still has to be reported to the server.</summary>
    private bool m_CallDismissAPI = true;

    /// <summary>
    /// An unknown id gives a null record, which Populate answers by closing the window.
    /// </summary>
    public static void Show(int systemModalId, Action<bool>? onComplete, bool callDismissAPI) =>
        Show(SystemModalManager.Instance.GetSystemModalById(systemModalId), onComplete, callDismissAPI);

    /// <param name="onComplete">Called with whether the window is shown.</param>
    /// <param name="callDismissAPI">Reports to the server when the player has closed the window.</param>
    /// <param name="note">Second paragraph, instead of that of the message.</param>
    public static void Show(
        SystemModal? record, Action<bool>? onComplete, bool callDismissAPI, string note = "") =>
        SceneUtils.PushAndFill<GenericSystemModal>(
            ScenePaths.kGenericSystemModal,
            modal =>
            {
                modal.Populate(record, callDismissAPI);
                // Has to follow Populate, which writes the record's own second paragraph into the
                // same label.
                if (note.Length > 0)
                    Write(modal.m_DescriptionText2, note);
                InvokeUtils.ProtectedInvoke(onComplete, true);
            },
            () => InvokeUtils.ProtectedInvoke(onComplete, false));

    public void Populate(SystemModal? record, bool callDismissAPI)
    {
        (m_Modal, m_CallDismissAPI) = (record, callDismissAPI);
        if (record is null)
        {
            // Without a record there is no id to report, so the flag must be cleared before
            // DismissModal reads it; otherwise Report would fail on the null m_Modal.
            m_CallDismissAPI = false;
            DismissModal();
            return;
        }
        m_TitleText.Localize(record.locIdTitle);
        ShowParagraph(m_DescriptionText1, record.locIdDescription);
        ShowParagraph(m_DescriptionText2, record.locIdDescription2);
        m_CloseButton.IsActive = record.hasClose;
        // A null or empty action text falls back to the default button text.
        m_DeeplinkLabel.Localize(
            record.locIdDeepLinkActionMain is { Length: > 0 } action ? action : "content_teaser_go_button_default");
        var picture = record.GetMainImage("default");
        m_Banner.IsActive = picture is not null;
        if (picture is not null)
            IconUtils.ShowWhenLoaded(m_MainImage, picture);
        Tint(m_BackgroundTintImage, record.primaryTint);
        Tint(m_BannerImage, record.secondaryTint);
        // A message whose end date has passed is still shown, only without its timer.
        if (record.endDate < ServerTimeController.Instance.GetServerDateTime())
            m_Timer.SceneObject.IsActive = false;
        else
            m_Timer.PopulateEndDateMS(DateTimeUtils.GetUnixTimeInMillisecondsFromDateTime(record.endDate));
        m_Motion.DoIntroAnimation();
    }

    /// <summary>The link's destination determines whether the window closes.</summary>
    public void OnDeeplinkButtonPressed()
    {
        if (m_IsDismissing || m_Modal is not { } modal)
            return;
        // Without a link the button simply acts as a close button.
        if (modal.deepLinkMain.Length == 0)
        {
            DismissModal();
            return;
        }
        // Nobody waits for this answer, hence the null callback. Report also clears the flag, so
        // closing the window later does not report it again.
        if (m_CallDismissAPI)
            Report(null);
        DeepLinkManager.HandleUrl(modal.deepLinkMain);
    }

    public void OnDismissButtonPressed() => DismissModal();

    public void DismissModal()
    {
        if (m_IsDismissing)
            return;
        // Set before the report because the window stays open until the answer arrives, and
        // further presses in that time must not start a second closing.
        m_IsDismissing = true;
        // The callback ignores its arguments, so the window leaves whether the report succeeded or
        // failed.
        if (m_CallDismissAPI)
            Report((_, _, _) => Leave());
        else
            Leave();

        void Leave()
        {
            // The answer may arrive after the window has been destroyed by other means.
            if (Live.Exists(this))
                m_Motion.Leave();
        }
    }

    protected override void Started() => AndroidBackButtonManager.Instance.RegisterBackButtonAction(
        OnDismissButtonPressed, popActionOnBackButtonPressed: false);

    protected override void Destroyed() =>
        AndroidBackButtonManager.UnregisterBackButtonAction(OnDismissButtonPressed);

    /// <summary>
    /// An empty id skips the string lookup and gives an empty text, which makes Write hide the
    /// label.
    /// </summary>
    private static void ShowParagraph(Label label, string id) =>
        Write(label, id.Length > 0 ? StringManager.Instance.GetString(id) : "");

    private static void Write(Label label, string text) =>
        (label.SceneObject.IsActive, label.Text) = (text.Length > 0, text);

    /// <summary>
    /// A colour that cannot be parsed leaves the image with the colour it already has.
    /// </summary>
    private static void Tint(Image image, string colour)
    {
        if (Colour.TryParse(colour, null, out var tint))
            image.Colour = tint;
    }

    /// <summary>
    /// Needs a record in m_Modal. Dates are not checked, so an expired message is still reported
    /// instead of being refused with an error popup.
    /// </summary>
    private void Report(SystemModalCompleted? onComplete)
    {
        m_CallDismissAPI = false;
        SystemModalManager.Instance.CompleteSystemModal(
            m_Modal!.id, [], dismissed: true, onComplete, checkDates: false);
    }
}
