/*
 * Collects an email address, sends it and thanks the player. Each edit of the field swaps the
 * active and the grey submit button according to IsValid. Submitting shows the spinner and sends
 * the request, whose answer arrives in OnEntrySent. Failure shows a popup and leaves the modal
 * open for another try, while success plays the thanks and closes the modal after TimeToThank.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Enters a sweepstake with an email address for the notification.</summary>
public sealed class SweepstakesEntryModal : Component
{
    private const string Sounds = "event:/sfx/general_ui/";
    private const float TimeToThank = 2;

    /// <summary>Has the states "SweepstakesModalOpen" and "SweepstakesEmailSuccess".</summary>
    [Authored] internal Animator m_Animator;

    [Authored] internal InputField m_EmailInputField;
    [Authored] internal SceneObject m_LoadingSpinner;

    // Only one of them is visible.
    [Authored] internal Button m_SubmitButton, m_SubmitButtonGray;

    private string Address => m_EmailInputField.Text;

    public void OnEmailInputChanged(string text) => ShowSubmitButton(IsValid(Address));

    public void OnSubmitButtonPressed()
    {
        // Checked again at the press, so that sending does not depend on which button is visible.
        // An invalid address gets the same response as the grey button.
        if (!IsValid(Address))
        {
            OnGraySubmitButtonPressed();
            return;
        }
        GameObjectUtils.LazySetActive(m_LoadingSpinner, true);
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_positive");
        ConnectEmailController.Instance.HasAcceptedEmailOffers = true;
        PlayerHttpController.Instance.RequestLinkEmail(
            Address, subscribeToOffers: true, OnEntrySent, isSweepstakesEmail: true);
    }

    public void OnGraySubmitButtonPressed() => AudioManager.Instance.PlaySound(Sounds + "tap_generic_negative_1");

    public void OnTermsAndConditionsButtonPressed()
    {
        var address = StaticConfigController.Instance.GetConstants()?.sweepstakesTermsAndConditionsUrl ?? "";
        VeskaAnalyticsManager.Instance.LogPassthroughEvent(
            "PROG", "EXTERNAL_LINK_CLICK", "", "", address, "", new Dictionary<string, object?> { ["url"] = address });
        DeepLinkManager.OpenWebView(address);
        AudioManager.Instance.PlaySound(Sounds + "tap_generic_positive");
    }

    public void OnCloseButtonPressed()
    {
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_dismiss_1");
        Close();
    }

    public void Close()
    {
        // The delayed call from OnEntrySent can come after the player has closed the modal.
        // Without this check it would ask for a second pop.
        if (Live.Exists(this))
            SceneManager.Instance.PopScene(SceneObject.Scene, allowWhenTransitioning: true);
    }

    protected override void Started()
    {
        m_Animator.Play("SweepstakesModalOpen");
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(
            OnCloseButtonPressed, popActionOnBackButtonPressed: true);
        GameObjectUtils.LazySetActive(m_LoadingSpinner, false);
        ShowSubmitButton(isValid: false);
    }

    protected override void Destroyed() => AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButtonPressed);

    private static bool IsValid(string address) => address.Contains('@') && address.Contains('.');

    private void OnEntrySent(bool succeeded, string? message)
    {
        // The answer can arrive after the modal is gone, when its objects must not be touched.
        if (!Live.Exists(this))
            return;
        // Hidden before the result is examined, so that a failed attempt does not leave it
        // spinning.
        GameObjectUtils.LazySetActive(m_LoadingSpinner, false);
        if (!succeeded)
        {
            SceneUtils.DisplayGenericLocalizedMessagePopup("Sweepstakes:Title", message ?? "");
            return;
        }
        m_Animator.Play("SweepstakesEmailSuccess");
        DelayedCallbackExecutor.Instance.Add(Close, TimeToThank);
    }

    private void ShowSubmitButton(bool isValid)
    {
        GameObjectUtils.LazySetActive(m_SubmitButton, isValid);
        GameObjectUtils.LazySetActive(m_SubmitButtonGray, !isValid);
    }
}
