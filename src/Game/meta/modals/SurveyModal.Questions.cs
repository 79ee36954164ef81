/*
 * Steps through the questions and collects the chosen answer ids in m_Answers. GotoNextQuestion
 * raises the index, and PopulateQuestion rebuilds the options or, past the last question, sets
 * ModalState to SubmitAnswers. The options call OnAnswerSelected, which records the choice and
 * then either shows whether it was right or updates the buttons and locks. All of this needs
 * m_Modal to be set.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Shows one question at a time.</remarks>
public sealed partial class SurveyModal
{
    private const float LockedAlpha = 0.33f;

    private readonly List<SceneObject> m_SurveyAnswerInstances = [];
    /// <summary>
    /// Minus one until the first question is shown, so the first step leads to index 0. With a link
    /// it also means that the link has not been opened yet.
    /// </summary>
    private int m_QuestionIndex = -1;
    private SurveyQuestion? m_CurrentQuestion;

    private bool IsLastQuestion => m_QuestionIndex == m_Modal!.questions.Length - 1;

    private void GotoNextQuestion()
    {
        // True only on the first step, which in a survey with a link is taken when the link is
        // opened.
        if (m_QuestionIndex < 0 && HasDeepLink)
        {
            m_WatchQuestion.IsActive = false;
            m_WatchAnswer.IsActive = true;
        }
        m_QuestionIndex++;
        PopulateQuestion();
    }

    private void PopulateQuestion()
    {
        // Both stay hidden until OnAnswerSelected has recorded an answer.
        m_SendButton.IsActive = m_NextButton.IsActive = false;
        var questions = m_Modal!.questions;
        // With three questions, the step from index 2 to 3 ends here, and setting the state sends
        // the answers at once.
        if (m_QuestionIndex >= questions.Length)
        {
            ModalState = SurveyModalState.SubmitAnswers;
            return;
        }
        m_CurrentQuestion = questions[m_QuestionIndex];
        SetTexts(m_QuestionDescriptionText, StringManager.Instance.GetString(m_CurrentQuestion.locIdText));
        SetTexts(m_QuestionTitleText, StringManager.Instance.GetString(
            "SurveyModal:MultiChoiceQuestionTitle", m_QuestionIndex + 1, questions.Length));
        PopulateAnswers(m_CurrentQuestion);
    }

    private void PopulateAnswers(SurveyQuestion question)
    {
        m_SurveyAnswerInstances.ForEach(static option => option.Destroy());
        m_SurveyAnswerInstances.Clear();
        // Shuffles a copy, so the record keeps its own order.
        SurveyAnswer[] answers = [.. question.answers];
        RandomUtils.Shuffle(answers);
        foreach (var answer in answers)
        {
            var option = (question.hasCorrectAnswers ? m_ButtonOptionPrefab : m_CheckOptionPrefab)
                .CopyUnder(HasDeepLink ? m_WatchContent : m_ChoicesContent);
            option.IsActive = true;
            m_SurveyAnswerInstances.Add(option);
            foreach (var label in option.FindAllBelow<Label>(withInactive: true))
                label.Localize(answer.locIdText);
            var button = option.FindBelow<ButtonAdv>(withInactive: true);
            // A button can only select, while a toggle also reports when it is unchecked.
            if (button != null)
                button.onTapped.Add(() => OnAnswerSelected(option, answer.id, selected: true));
            else
                option.FindBelow<Toggle>(withInactive: true)!.Changed.Add(
                    isOn => OnAnswerSelected(option, answer.id, isOn));
        }
    }

    private void OnAnswerSelected(SceneObject instance, int answerId, bool selected)
    {
        // Ignores taps during the intro, while a quiz answer is being shown and after submission,
        // so the first answer to a quiz question stands.
        if (ModalState != SurveyModalState.Question || m_CurrentQuestion is not { } question)
            return;
        if (!m_Answers.TryGetValue(question.id, out var given))
            m_Answers.Add(question.id, given = []);
        // Removing first keeps an id from being listed twice when it is selected again.
        given.Remove(answerId);
        if (selected)
            given.Add(answerId);
        var option = instance.FindBelow<SurveyOption>(withInactive: true);
        if (option != null)
            option.OptionState = !selected ? SurveyOption.SurveyOptionState.Neutral
                : question.IsCorrectAnswer(answerId) ? SurveyOption.SurveyOptionState.Correct
                : SurveyOption.SurveyOptionState.Incorrect;
        if (question.hasCorrectAnswers)
        {
            // The setter starts the delay that leads to the next question, so a quiz needs neither
            // button.
            ModalState = SurveyModalState.ShowAnswer;
            return;
        }
        // With two questions, an answer to the first shows the next button and an answer to the
        // second shows the send button. Unchecking the last answer hides both.
        m_SendButton.IsActive = given.Count > 0 && IsLastQuestion;
        m_NextButton.IsActive = given.Count > 0 && !IsLastQuestion;
        // If two answers are allowed, the second check locks the remaining options and unchecking
        // one frees them again.
        SetInteractableForUnselectedAnswers(given.Count < m_Modal!.maxAnswersAllowed);
    }

    private void SetInteractableForUnselectedAnswers(bool interactable)
    {
        foreach (var option in m_SurveyAnswerInstances)
        {
            var toggle = option.FindBelow<Toggle>(withInactive: true);
            if (toggle == null)
                continue;
            // A checked option stays interactable even at the limit, or the player could not
            // change their mind.
            toggle.IsInteractable = toggle.IsChecked || interactable;
            var label = option.FindBelow<Label>(withInactive: true)!;
            label.Colour = label.Colour.WithAlpha(toggle.IsInteractable ? 1 : LockedAlpha);
        }
    }
}
