/*
 * Announces the current episode with its picture and end date and leads on to the secret menu.
 * OkButtonPressed pushes the menu and closes this window from either callback, while the close
 * button and the Android back button close it directly. All these ways end in Close, which marks
 * the preview as viewed and pops the scene once. Frame hides the close button while a tutorial is
 * active or one is pending for s_Trigger.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Announces a new episode.</summary>
public sealed class SecretMenuPreviewModal : Component
{
    [Authored] internal Image m_MainImage;
    [Authored] internal MarrowickUITimer m_ExpirationTimer;
    [Authored] internal SceneObject m_CloseButtonRoot;

    private static readonly TutorialTrigger s_Trigger =
        new(TutorialTriggerType.PushScene, ScenePaths.kSecretMenuPreviewModal.name!);

    private bool m_IsClosing;

    private static EpisodeConfig? Episode => StaticConfigController.Instance.GetFirstActiveEpisodeConfig();

    /// <summary>
    /// Returns true when a tutorial starts with this window. Players who have found the episode by themselves need none.
    /// </summary>
    public static bool TutorialWillStart() =>
        !LevelIntro.IsEpisodeExplained
        && TutorialManager.Instance.GetNextAvailableTutorialFromTrigger(s_Trigger) is not null
        && !CheatsController.Instance.GetTutorialsOff();

    public void OkButtonPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_invoke_1");
        // From now on TutorialWillStart returns false.
        LevelIntro.IsEpisodeExplained = true;
        SceneManager.Instance.PushScene(ScenePaths.kSecretMenuModal, _ => Close(), _ => Close());
    }

    public void OnCloseButtonPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        Close();
    }

    protected override void Started()
    {
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnCloseButtonPressed, true);
        SecretMenuInfoModal.Show(Episode?.GetSecretMenuPreviewMainImage("default"), m_MainImage);
        // Reads the end date as UTC, whatever the time zone of the device; one minute after the
        // Unix epoch becomes 60000. A DateTime of kind Local would throw here on a device whose
        // offset is not zero.
        if (Episode is { } episode)
            m_ExpirationTimer.PopulateEndDateMS(new DateTimeOffset(episode.endDate, TimeSpan.Zero).ToUnixTimeMilliseconds());
        else
            m_ExpirationTimer.Hide();
    }

    protected override void Destroyed() => AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButtonPressed);

    /// <summary>The tutorial continues in the menu, unless the player skips it.</summary>
    protected override void Frame() => GameObjectUtils.LazySetActive(
        m_CloseButtonRoot,
        !TutorialUtils.IsTutorialActive()
            && TutorialManager.Instance.GetPendingTutorialDataForTrigger(s_Trigger) is null);

    private void Close()
    {
        // Both callbacks of PushScene lead here, and the window may already be gone by then.
        if (m_IsClosing || this == null)
            return;
        m_IsClosing = true;
        DashboardManager.Instance.MarkSecretMenuPreviewViewed(null);
        SceneManager.Instance.PopScene(SceneObject.Scene, allowWhenTransitioning: true);
    }
}
