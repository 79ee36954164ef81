/*
 * Runs the survey window as a state machine, in which assigning ModalState also starts the work of
 * the new state. Populate fills the window and plays the intro, after which Question lets the
 * player act. A quiz alternates between Question and ShowAnswer. SubmitAnswers sends m_Answers
 * through SystemModalManager, whose answer leads to Complete, by way of Reward if there are any
 * items. Complete and Error both turn into Outro, which closes the scene.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Survey or quiz, whose answers are sent to the server. A quiz shows at once whether an answer is right. A survey with
/// a link shows its subject first.
/// </summary>
public sealed partial class SurveyModal : Component
{
    /// <summary>
    /// How long a quiz shows whether the answer was right before it moves on.
    /// </summary>
    private const float SecondsToSeeAnswer = 1;

    [Authored] internal FallingPanel m_Motion = null!;
    [Authored] internal Label m_TitleText = null!;

    /// <summary>One per panel, like the next one.</summary>
    [Authored] internal Label[] m_DescriptionText = [];
    [Authored] internal Label[] m_QuestionTitleText = [];
    [Authored] internal Label[] m_QuestionDescriptionText = [];
    [Authored] internal SceneObject m_WatchRoot = null!;
    [Authored] internal SceneObject m_WatchButton = null!;

    /// <summary>Shown before the link has been opened; the next one is shown afterwards.</summary>
    [Authored] internal SceneObject m_WatchQuestion = null!;
    [Authored] internal SceneObject m_WatchAnswer = null!;
    [Authored] internal SceneObject m_WatchContent = null!;
    [Authored] internal SceneObject[] m_RewardBadge = [];
    [Authored] internal AsyncImageLAF m_WatchImage;
    [Authored] internal SceneObject m_ChoicesRoot = null!;
    [Authored] internal SceneObject m_ChoicesContent = null!;
    [Authored] internal SceneObject m_SendButton = null!;
    [Authored] internal SceneObject m_NextButton = null!;
    [Authored] internal SceneObject m_CloseButton = null!;

    /// <summary>Used for questions without a right answer.</summary>
    [Authored] internal SceneObject m_CheckOptionPrefab = null!;
    [Authored] internal SceneObject m_ButtonOptionPrefab = null!;

    /// <summary>
    /// Chosen answer ids by question id. A question the player never touched has no entry; one
    /// whose answers were all unchecked keeps an empty list.
    /// </summary>
    private readonly Dictionary<int, List<int>> m_Answers = [];

    private SystemModal? m_Modal;
    /// <summary>
    /// Sent along with the answers, so it must be set before the state changes to SubmitAnswers.
    /// </summary>
    private bool m_WasDismissed;
    private SurveyModalState m_ModalState;

    public enum SurveyModalState
    {
        Idle,
        Intro,
        Question,
        ShowAnswer,
        SubmitAnswers,
        Reward,
        Complete,
        Error,
        Outro,
    }

    public SurveyModalState ModalState
    {
        get => m_ModalState;
        set
        {
            // Outro is final, so late callbacks cannot revive a closing window. Assigning the
            // current state again does nothing, which keeps its work from starting twice.
            if (m_ModalState == SurveyModalState.Outro || m_ModalState == value)
                return;
            // Only the return from ShowAnswer moves on to the next question. Question is also
            // entered after the intro, when the first question is already in place or still waits
            // for the link.
            if ((m_ModalState, value) == (SurveyModalState.ShowAnswer, SurveyModalState.Question))
            {
                // Stored before the step, because GotoNextQuestion may itself change the state to
                // SubmitAnswers, which a later assignment would overwrite.
                m_ModalState = value;
                GotoNextQuestion();
                return;
            }
            // Stored before the work starts, because that work may set the state again before it
            // returns. A refused submission, for instance, gets its callback at once and runs
            // through Complete to Outro.
            m_ModalState = value;
            switch (value)
            {
                case SurveyModalState.ShowAnswer:
                    StartRoutine(GoOnLater());
                    break;
                case SurveyModalState.SubmitAnswers:
                    SubmitAnswers();
                    break;
                // Neither state shows anything of its own; both close the window.
                case SurveyModalState.Complete or SurveyModalState.Error:
                    ModalState = SurveyModalState.Outro;
                    break;
                case SurveyModalState.Outro:
                    m_Motion.Leave();
                    break;
            }
        }
    }

    private bool HasDeepLink => m_Modal is { deepLinkMain.Length: > 0 };

    /// <param name="onComplete">Called with whether the window is shown.</param>
    public static void Show(int systemModalId, Action<bool>? onComplete = null) => SceneUtils.PushAndFill<SurveyModal>(
        ScenePaths.kSurveyModal,
        modal =>
        {
            modal.Populate(systemModalId);
            InvokeUtils.ProtectedInvoke(onComplete, true);
        },
        () => InvokeUtils.ProtectedInvoke(onComplete, false));

    public void Populate(int systemModalId)
    {
        m_Modal = SystemModalManager.Instance.GetSystemModalById(systemModalId);
        // Fails for an unknown id as well as for an empty list of questions. Error then passes
        // straight to Outro.
        if (m_Modal is not { questions.Length: > 0 } modal)
        {
            // Not shown: without questions, the player could neither answer nor close the window.
            Log.Debug("Attempting to Populate SurveyModal with no questions");
            ModalState = SurveyModalState.Error;
            return;
        }
        m_TitleText.Localize(modal.locIdTitle);
        SetTexts(m_DescriptionText, StringManager.Instance.GetString(modal.locIdDescription));
        m_CloseButton.IsActive = modal.hasClose;
        m_SendButton.IsActive = m_NextButton.IsActive = false;
        m_WatchImage.SetSpriteAsync(modal.GetSurveySplashImage());
        // Without a reward the badges are hidden and not filled.
        foreach (var holder in m_RewardBadge)
        {
            holder.IsActive = modal.rewardId is not null;
            if (modal.rewardId is { } reward)
                holder.FindBelow<SurveyRewardBadge>(withInactive: true)!.Populate(reward);
        }
        // With a link, the window opens on the watch panel and its questions later go into
        // m_WatchContent. Otherwise only the choices panel is used.
        m_WatchRoot.IsActive = m_WatchQuestion.IsActive = HasDeepLink;
        m_WatchAnswer.IsActive = false;
        m_ChoicesRoot.IsActive = !HasDeepLink;
        // Filled before the intro, so the first question falls in together with the panel. With a
        // link this step is left to OnWatchButtonPressed.
        if (!HasDeepLink)
            GotoNextQuestion();
        // The state is not Question until the panel rests, so the button handlers ignore presses
        // during the fall.
        m_Motion.DoIntroAnimation(() => ModalState = SurveyModalState.Question);
    }

    /// <summary>Sends the answers, or shows the next question.</summary>
    public void OnSendButtonPressed()
    {
        // On the last question this step goes past the end of the list, which makes
        // PopulateQuestion submit the answers.
        if (ModalState == SurveyModalState.Question)
            GotoNextQuestion();
    }

    /// <summary>Sends the answers given so far.</summary>
    public void OnDismissButtonPressed()
    {
        // Also keeps a second press from submitting again, since the first one has left the
        // Question state.
        if (ModalState != SurveyModalState.Question)
            return;
        m_WasDismissed = true;
        ModalState = SurveyModalState.SubmitAnswers;
    }

    public void OnWatchButtonPressed()
    {
        if (ModalState != SurveyModalState.Question)
            return;
        if (!HasDeepLink)
        {
            DebugUtils.LogError("Attempting to watch survey video with no link!");
            ModalState = SurveyModalState.Error;
            return;
        }
        DeepLinkManager.OpenWebView(m_Modal!.deepLinkMain);
        // Raises the index from -1 to 0, which swaps the watch panels and shows the first
        // question.
        GotoNextQuestion();
    }

    protected override void Started() => AndroidBackButtonManager.Instance.RegisterBackButtonAction(
        OnDismissButtonPressed, popActionOnBackButtonPressed: false);

    protected override void Destroyed() =>
        AndroidBackButtonManager.UnregisterBackButtonAction(OnDismissButtonPressed);

    /// <summary>
    /// Writes the same text to the label of each panel, so it does not matter which panel is
    /// visible.
    /// </summary>
    private static void SetTexts(Label[] labels, string text) => Array.ForEach(labels, label => label.Text = text);

    private IEnumerator<Wait> GoOnLater()
    {
        yield return Wait.Seconds(SecondsToSeeAnswer);
        // Coming from ShowAnswer, this assignment makes the setter show the next question.
        ModalState = SurveyModalState.Question;
    }

    /// <summary>
    /// Turns each entry of m_Answers into one response. Because dates are checked, an expired
    /// survey is refused with a popup and its callback receives a failure, which closes the window
    /// like any other.
    /// </summary>
    private void SubmitAnswers() => SystemModalManager.Instance.CompleteSystemModal(
        m_Modal!.id,
        [.. m_Answers.Select(static entry => new SurveyQuestionResponse(entry.Key, entry.Value, ""))],
        m_WasDismissed,
        (succeeded, _, rewards) =>
        {
            // A failed request and a success without items end alike: there is nothing to hand
            // out, so the window closes.
            if (!succeeded || rewards is not { Length: > 0 })
            {
                if (Live.Exists(this))
                    ModalState = SurveyModalState.Complete;
                return;
            }
            // The setter only stores this state and touches no scene object, so no check for a
            // live window is needed, and the rewards are handed over even if the window is gone.
            ModalState = SurveyModalState.Reward;
            PlayerDataUtils.ShowRewardAndCollectRewardItems(
                m_Modal.rewardId!, rewards,
                () =>
                {
                    // The window stays open behind the rewards and may have been destroyed before
                    // this callback runs.
                    if (Live.Exists(this))
                        ModalState = SurveyModalState.Complete;
                },
                StringManager.Instance.GetString("RewardsModal:Answers"));
        },
        checkDates: true);
}
