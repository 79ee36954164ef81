/*
 * Fades in an explanation of the episode's levels once its pictures have loaded. Started registers
 * the back key and calls Populate, which hides the window and counts the pending pictures;
 * CheckIfDoneLoadingAssets counts them down and starts the fade at zero. DismissModal and
 * LeaveModal both go through Dismiss, which fades out and then pops the scene; LeaveModal also has
 * OnLeft raised.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Explains the levels of an episode in three pictures. It appears once all are loaded.</summary>
public sealed class EpisodeLevelInfoModal : Component
{
    private const string CurrencyName = "[currency_name]";

    /// <summary>Says what the currency is for.</summary>
    private const string Use = "EpisodeLevelInfoModal:Info3";

    private static readonly string[] s_Texts = ["EpisodeLevelInfoModal:Info1", "EpisodeLevelInfoModal:Info2", Use];

    [Authored] internal float m_TransitionTime = 0.25f;
    [Authored] internal CanvasGroup m_CanvasGroup;
    [Authored] internal AsyncImageLAF[] m_PanelImages = [];
    [Authored] internal Label[] m_PanelLabels = [];

    private bool m_Dismissing;
    private int m_AssetsLoading;

    public event Action? OnDismiss;

    /// <summary>Raised when the player turns away from the window with the close button or the back key.</summary>
    public event Action? OnLeft;

    public void Populate()
    {
        // The extra 1 stands for Populate itself. A picture that arrives at once cannot bring the
        // count to zero while others are still to be requested; the call at the end gives the 1
        // back.
        m_AssetsLoading = 1;
        m_CanvasGroup.Alpha = 0;
        var chapter = EpisodeLevelUtils.GetFirstActiveEpisodeChapter();
        foreach (var (i, image) in m_PanelImages.Index())
        {
            m_AssetsLoading++;
            image.SetSpriteAsync(chapter?.GetAsset("icon", $"panel{i + 1}"), CheckIfDoneLoadingAssets);
        }
        // Labels take their texts by index, so there may be no more labels than entries in
        // s_Texts.
        foreach (var (i, label) in m_PanelLabels.Index())
            label.Text = SubstituteLabelStrings(StringManager.Instance.GetString(
                s_Texts[i] == Use && SecretMenuUtils.NeedsPass ? "SecretMenu:AllFree" : s_Texts[i]));
        CheckIfDoneLoadingAssets();
    }

    public void DismissModal() => Dismiss(null);

    public void LeaveModal() => Dismiss(OnLeft);

    protected override void Started()
    {
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(LeaveModal, popActionOnBackButtonPressed: false);
        Populate();
        AudioManager.Instance.PlaySound("event:/sfx/store/store_gacha_tap_open");
    }

    protected override void Destroyed() => AndroidBackButtonManager.UnregisterBackButtonAction(LeaveModal);

    /// <summary>
    /// Without an active episode, a known currency or a plural name for it, the text comes back
    /// unchanged.
    /// </summary>
    private static string SubstituteLabelStrings(string text)
    {
        var config = StaticConfigController.Instance;
        var currency = config.GetFirstActiveEpisodeConfig() is { } episode
            ? config.Config?.currencies.GetValueOrDefault(episode.currencyId)
            : null;
        return currency is { locIdNamePlural.Length: > 0 }
            ? text.Replace(CurrencyName, StringManager.Instance.GetString(currency.locIdNamePlural, [""]).Trim())
            : text;
    }

    private void Dismiss(Action? whenGone)
    {
        if (m_Dismissing)
            return;
        m_Dismissing = true;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        DoOutroAnimation(() =>
        {
            // OnLeft waits for the callback of PopScene, while OnDismiss is raised as soon as
            // PopScene returns.
            SceneManager.Instance.PopScene(SceneObject.Scene, true, _ => whenGone?.Invoke());
            InvokeUtils.ProtectedInvoke(OnDismiss);
        });
    }

    private void CheckIfDoneLoadingAssets()
    {
        // A picture may arrive after the window is destroyed, and then there is nothing left to
        // fade in.
        if (--m_AssetsLoading == 0 && Live.Exists(this))
            DoIntroAnimation();
    }

    private void DoIntroAnimation() => Fade(1, null);

    private void DoOutroAnimation(Action onComplete) => Fade(0, onComplete);

    private void Fade(float alpha, Action? onComplete) =>
        m_CanvasGroup.TweenAlpha(alpha, m_TransitionTime).OnEnd(() => onComplete?.Invoke());
}
