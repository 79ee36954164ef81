/*
 * Runs one popup that describes either a specific keepsake or a number of keepsakes of a grade.
 * Both ways of opening go through Begin, which clears what the last tile left and starts the
 * opening animation. The animator's state is the record of whether the popup is open; no separate
 * flag is kept. Animation events complete the cycle: the opened one enables the close button, and
 * the closed one tells MementoDisplay. The Android back button is registered in Begin and released
 * on closing or disabling.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Popup with details about a keepsake, shared by all tiles.</summary>
public sealed class MementoDetails : Component
{
    /// <summary>
    /// Must match the animator's state names, because IsOpened and Close compare against them.
    /// </summary>
    public const string OpenState = "open", OpenedState = "opened", ClosedState = "closed";

    private const string AnyOf = "Memento:Generic:";

    [Authored] internal Animator m_Animator;
    [Authored] internal Label m_DescriptionLabel;
    [Authored] internal Button m_CloseButton;
    [Authored] internal Image? m_Checkmark;
    [Authored] internal SceneObject m_ProgressContainer;
    [Authored] internal FillBar m_ProgressBar;
    [Authored] internal Label m_ProgressLabel;
    [Authored] internal Label m_EarnedLabel;

    /// <summary>Papers for details on the left of their tile, above it, and on the right.</summary>
    [Authored] internal SceneObject[] m_Papers = [];

    private static StringManager Texts => StringManager.Instance;

    /// <summary>
    /// For a requirement of any keepsake of a grade, refId is the grade rather than a keepsake's
    /// id. A specific requirement whose keepsake isn't found gives an empty text.
    /// </summary>
    public static string DescriptionOf(MementoUnlockRequirement requirement) =>
        requirement.type == MementoUnlockType.anyMementoOfGrade
            ? DescriptionOf(requirement.refId, requirement.quantity)
            : requirement.GetMemento() is { } memento ? MementoDisplay.DescriptionOf(memento) : "";

    /// <summary>Lets the tail point to the tile.</summary>
    /// <param name="side">Side of the tile on which the details are: −1 left, 0 above, 1 right.</param>
    public void Place(int side)
    {
        // Shifts the side to an index, so −1, 0 and 1 pick papers 0, 1 and 2. Another value hides
        // them all.
        foreach (var (i, paper) in m_Papers.Index())
            paper.IsActive = i == side + 1;
    }

    /// <summary>
    /// Does nothing if a specific requirement has no keepsake, so the popup stays as it is.
    /// </summary>
    public void Open(MementoUnlockRequirement requirement)
    {
        if (requirement.type == MementoUnlockType.anyMementoOfGrade)
            OpenWithGenericMemento(requirement.refId, requirement.quantity);
        else if (requirement.GetMemento() is { } memento)
            OpenWithSpecificMemento(memento);
    }

    public void OpenWithSpecificMemento(Memento memento)
    {
        Begin();
        // A teased keepsake shows neither progress nor its real description; Begin has already
        // hidden the other elements.
        if (memento.ShouldTeaseMemento())
        {
            Describe(Texts.GetString("MementoDetails:ComingSoon"));
            return;
        }
        var player = PlayerDataController.Instance;
        player.GetMementoProgressAndTarget(memento.id, out var progress, out var target);
        if (progress >= target)
        {
            // The epoch is a fallback for progress that meets the target without a stored
            // keepsake.
            var date = player.GetMementoWithId(memento.id)?.earned ?? DateTime.UnixEpoch;
            m_EarnedLabel.Text = Texts.GetString("MementoDetails:Earned")
                .Replace("${DATE}", TimeFormatUtils.FormatDate(date));
            SceneNodeView.SetActive(m_EarnedLabel, true);
            SceneNodeView.SetActive(m_Checkmark, true);
        }
        else
        {
            ShowProgress(progress, target);
        }
        Describe(MementoDisplay.DescriptionOf(memento));
    }

    /// <param name="target">Number of keepsakes of that grade required.</param>
    public void OpenWithGenericMemento(int grade, int target)
    {
        Begin();
        var count = MementoDisplay.CountOfGrade(grade, target);
        // Unlike for a specific keepsake, the progress bar stays visible beside the checkmark once
        // the target is met.
        SceneNodeView.SetActive(m_Checkmark, count >= target);
        ShowProgress(count, target);
        Describe(DescriptionOf(grade, target));
    }

    /// <summary>Called by the close button.</summary>
    public void Close_() => Close();

    /// <returns>False when it is not open.</returns>
    public bool Close()
    {
        // An inactive popup is activated and put straight into the closed state, so it doesn't
        // reappear open later. The result is false since nothing was showing.
        if (!SceneObject.IsActiveInTree)
        {
            SceneObject.IsActive = true;
            CloseImmediately();
            return false;
        }
        if (!IsOpened())
            return false;
        ReleaseBackButton();
        // The sound is for a popup that had fully opened; one closed during its opening animation
        // stays silent.
        if (m_Animator.CurrentState()?.Name == OpenedState)
            AudioUtils.PlaySoundLimitNumTimes("event:/sfx/level_outro_screen/star_pops_in", 1, 1);
        m_Animator.SetTrigger("close");
        EnableButton(false);
        return true;
    }

    public void CloseImmediately()
    {
        ReleaseBackButton();
        m_Animator.Play(ClosedState);
    }

    /// <summary>
    /// True during the opening animation too, so Close works before the close button is enabled. No
    /// current state counts as not open.
    /// </summary>
    public bool IsOpened() => m_Animator.CurrentState()?.Name is OpenState or OpenedState;

    /// <summary>Called by an animation event.</summary>
    public void AnimationCallback_Opened() => EnableButton(true);

    /// <summary>Called by an animation event.</summary>
    public void AnimationCallback_Closed() => MementoDisplay.DetailsClosed();

    /// <summary>
    /// Covers a popup that is disabled without Close, which would otherwise leave its back button
    /// action registered.
    /// </summary>
    protected override void Disabled() => ReleaseBackButton();

    /// <summary>
    /// Grade 3 with target 5 reads the text Memento:Generic:Grade3 and puts 5 in place of its
    /// TARGET marker.
    /// </summary>
    private static string DescriptionOf(int grade, int target) =>
        Texts.GetString($"{AnyOf}Grade{grade}").Replace("${TARGET}", StringUtils.FormatNumber(target));

    private void ReleaseBackButton() => AndroidBackButtonManager.UnregisterBackButtonAction(Close_);

    private void Begin()
    {
        // The popup can be opened for another tile without closing first, so the earlier
        // registration is dropped before a new one is made.
        ReleaseBackButton();
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(Close_, popActionOnBackButtonPressed: false);
        // A close trigger still pending from before could shut the popup as soon as it opens.
        m_Animator.ResetTrigger("close");
        m_Animator.SetTrigger("open");
        AudioManager.Instance.PlaySound("event:/sfx/store/store_info_bubble");
        // Stays disabled until the animation calls AnimationCallback_Opened.
        EnableButton(false);
        SceneNodeView.SetActive(m_ProgressContainer, false);
        SceneNodeView.SetActive(m_EarnedLabel, false);
        SceneNodeView.SetActive(m_Checkmark, false);
    }

    private void ShowProgress(int progress, int target)
    {
        SceneNodeView.SetActive(m_ProgressContainer, true);
        // Progress 3 of 4 fills 0.75. A target of zero or less counts as full, which also avoids
        // dividing by zero.
        m_ProgressBar.Share = target > 0 ? Math.Clamp((float)progress / target, 0, 1) : 1;
        // At or beyond the target the completion text replaces the numbers, so a label like 5/4
        // can't appear.
        m_ProgressLabel.Text = progress < target
            ? StringUtils.FormatNumbers($"{progress}/{target}")
            : Texts.GetString("Memento:Complete");
    }

    private void Describe(string text) => m_DescriptionLabel.Text = text;

    private void EnableButton(bool enable) => m_CloseButton.IsInteractable = enable;
}
