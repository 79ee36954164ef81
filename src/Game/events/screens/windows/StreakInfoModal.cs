/*
 * Shows the bonus of each streak tier and highlights the tier of the player. Started stores the
 * active or last run in m_EventInst, then calls Populate, which looks up a run by event id only if
 * none is stored. The labels, selected labels and selected images of a tier share one array index,
 * and the current streak number decides which of them are visible.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the point bonus for successful events in a row, and the player's streak.</summary>
public sealed class StreakInfoModal : Component
{
    [Authored] internal WindowMotion m_Window = null!;
    [Authored] internal AsyncImageLAF m_PPImage;
    [Authored] internal Label m_PPInfoText;

    /// <summary>Shown when this week already counts.</summary>
    [Authored] internal SceneObject m_Tick;

    // One per tier. Only that of the player is visible.
    [Authored] internal Label[] m_StreakPercent = [];
    [Authored] internal Label[] m_StreakPercentSelected = [];
    [Authored] internal Image[] m_StreakSelectedImages = [];

    /// <summary>
    /// Once set, this run is kept: a later Populate does not replace it, even if called with
    /// another event id.
    /// </summary>
    private LTEventInstance? m_EventInst;

    public void Populate(int ltEventId)
    {
        m_EventInst ??= LTEventUtils.GetEventInstance(ltEventId);
        // Covers both a missing run and a run without its event; the window then closes itself and
        // nothing is filled in.
        if (m_EventInst?.ltEvent is not { } ltEvent)
        {
            DismissModal();
            return;
        }
        // Tiers count from 1. If the first one is missing, 0 points are needed and a score of 0
        // already shows the tick.
        var needed = m_EventInst.GetBonusStreak(1)?.minProjectPoints ?? 0;
        m_Tick.IsActive = m_EventInst.GetOverallScore() >= needed;
        m_PPInfoText.Localize(
            m_Tick.IsActive ? "StreakInfoModal:PPInfoReached" : "StreakInfoModal:PPInfo",
            [NIPProjectPointUtils.GetEventCurrencyName(ltEventId), StringUtils.FormatNumber(needed)]);
        m_PPImage.SetSpriteAsync(ltEvent.GetStreakInfoImage());
        PopulateStreakPercent(m_StreakPercent, m_EventInst);
        PopulateStreakPercent(m_StreakPercentSelected, m_EventInst);
        // Turns the streak number into an array index: a streak of 3 selects index 2. A streak of
        // 0 gives -1, which matches no index, so the plain labels all stay visible and nothing is
        // highlighted.
        var current = m_EventInst.GetCurrentBonusStreakNumber() - 1;
        foreach (var (i, label) in m_StreakPercent.Index())
            label.SceneObject.IsActive = i != current;
        foreach (var (i, label) in m_StreakPercentSelected.Index())
            label.SceneObject.IsActive = i == current;
        // Images are hidden through their alpha and stay active, unlike the labels.
        foreach (var (i, image) in m_StreakSelectedImages.Index())
            image.Colour = image.Colour.WithAlpha(i == current ? 1 : 0);
    }

    /// <summary>Called by the close button and the back key.</summary>
    public void DismissModal()
    {
        if (m_Window.IsClosing)
            return;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss");
        m_Window.Leave();
    }

    protected override void Enabled() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(DismissModal, popActionOnBackButtonPressed: false);

    /// <summary>Uses the last run after the event has ended.</summary>
    protected override void Started()
    {
        m_EventInst = LTEventUtils.GetActiveOrLastEventInstance(ServerTimeController.Instance.GetServerDateTime());
        // If no run was found, the current event id is passed and Populate tries a lookup with it.
        Populate(m_EventInst?.eventId ?? LTEventUtils.GetCurrentEventId());
    }

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(DismissModal);

    private static void PopulateStreakPercent(Label[] streakPercent, LTEventInstance instance)
    {
        foreach (var (i, label) in streakPercent.Index())
        {
            // The multiplier is a fraction: 0.125 becomes 12.5. Rounding to two decimals removes
            // float noise before formatting.
            var percent = MathF.Round(NIPProjectPointUtils.GetStreakMultiplier(instance, i + 1) * 100, 2);
            label.Text = "+" + StringUtils.FormatPercent(percent);
        }
    }
}
