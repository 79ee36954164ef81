/*
 * Builds the survey scene and two option templates, and puts all of them into the survey's bundle.
 * The panel has two alternative layers: Choices with a question and its options, and Watch, which
 * is split into Before with the link and After with a question. Parts that occur on two pages are
 * made by one helper and handed to SurveyModal as arrays. The option templates are referenced by
 * the modal, while the containers for the options are left empty here.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Asks one question after the other. A survey about a page first shows a link to it.</summary>
internal sealed class SurveyScene(ContentBuild build)
{
    /// <summary>
    /// Option is the height of a survey choice. Quiz answers use a height of their own.
    /// </summary>
    private const float Width = 760, Height = 744, Option = 70;

    private readonly BundleDraft m_Bundle = build.Bundle(ScenePaths.kSurveyModal.bundle!);

    public void Add()
    {
        var screen = Pane.Screen(ScenePaths.kSurveyModal.name!, build.Kit);
        var modal = screen.Object.AddComponent<SurveyModal>();
        var panel = ModalsContent.AddPanel(screen, Width, Height, out modal.m_Motion);
        panel.Host(build.Get<VeraContent>(), TalkMovements.Listen);
        modal.m_TitleText = panel.Title("Vera asks", Tone.Grape, 460);
        (modal.m_CheckOptionPrefab, modal.m_ButtonOptionPrefab) = (MakeChoice(), MakeAnswer());
        var (choices, watch) = (panel.Layer("Choices"), panel.Layer("Watch"));
        (modal.m_ChoicesRoot, modal.m_WatchRoot) = (choices.Object, watch.Object);
        var (before, after) = (watch.Layer("Before"), watch.Layer("After"));
        (modal.m_WatchQuestion, modal.m_WatchAnswer) = (before.Object, after.Object);

        // Shares its centre with the picture, 380 by 320, and reaches 20 beyond it at the sides
        // and 10 above and below.
        before.Light(new Rect(Width / 2 - 150, 200, 300, 240));
        modal.m_WatchImage = before.LatePicture(new Rect(Width / 2 - 130, 210, 260, 220));
        var button = before.TealButton("Read", new Rect(230, 520, Width - 460, 90));
        Pane.Localize(button, "SurveyModal:Watch");
        button.onTapped.Calls(modal, m => m.OnWatchButtonPressed);
        modal.m_WatchButton = button.SceneObject;

        // One label for each page that shows the text. Before has the description but no question,
        // After has the question but no description, and Choices has both.
        modal.m_DescriptionText = [AddDescription(choices), AddDescription(before)];
        modal.m_QuestionTitleText = [AddNumber(choices), AddNumber(after)];
        modal.m_QuestionDescriptionText = [AddQuestion(choices), AddQuestion(after)];
        (modal.m_ChoicesContent, modal.m_WatchContent) = (AddContent(choices), AddContent(after));
        modal.m_RewardBadge = [AddReward(panel)];

        // Send and Next share this place, and both start inactive, so that whichever is needed can
        // be shown without moving anything.
        var place = new Rect(230, Height - 110, Width - 460, 84);
        modal.m_SendButton = AddButton("Send", "SurveyModal:Send");
        modal.m_NextButton = AddButton("Next", "SurveyModal:Next");
        var close = panel.CloseButton();
        close.onTapped.Calls(modal, m => m.OnDismissButtonPressed);
        modal.m_CloseButton = close.SceneObject;
        m_Bundle.AddScene(screen.Object.Name, screen.Object);

        // Both buttons call the same handler; they differ in text alone.
        SceneObject AddButton(string text, string id)
        {
            var made = panel.GreenButton(text, place);
            Pane.Localize(made, id);
            made.onTapped.Calls(modal, m => m.OnSendButtonPressed);
            made.SceneObject.IsActive = false;
            return made.SceneObject;
        }
    }

    private static Label AddDescription(Pane page) =>
        page.Label("Do you know your own diner?", TextStyle.Body, new Rect(70, 60, Width - 140, 76));

    private static Label AddNumber(Pane page) =>
        page.Label("Question 1 of 2", TextStyle.Caption.Centred, new Rect(50, 146, Width - 100, 34));

    private static Label AddQuestion(Pane page) =>
        page.Label("What is in the big pot?", TextStyle.Headline, new Rect(50, 182, Width - 100, 84));

    /// <summary>
    /// Adds the empty column for the options. Its height of 340 holds exactly four choices, 4 * 70
    /// + 3 * 20 = 340, or three answers, 3 * 98 + 2 * 20 = 334. It ends at 618, just above the
    /// buttons at 634, so a further option would run into them.
    /// </summary>
    private static SceneObject AddContent(Pane page)
    {
        var content = page.Part("Answers", new Rect(110, 278, Width - 220, 340));
        var column = content.Object.AddComponent<ColumnLayout>();
        column.Spacing = 20 * Pane.Unit;
        return content.Object;
    }

    /// <summary>
    /// The negative position lets the badge hang over the upper left corner of the panel.
    /// </summary>
    private static SceneObject AddReward(Pane panel)
    {
        var badge = panel.Part("Reward", new Rect(-46, -34, 104, 104));
        badge.Fill("tile");
        var reward = badge.Object.AddComponent<SurveyRewardBadge>();
        reward.m_RewardImage = badge.LatePicture(new Rect(16, 10, 72, 72));
        reward.m_RewardCountText = badge.Pill("5", 110, 84);
        return badge.Object;
    }

    /// <summary>Survey option, which the player can deselect.</summary>
    private SceneObject MakeChoice()
    {
        // As wide as the column that takes the options, 760 - 220 = 540.
        var option = Pane.Template("Choice", build.Kit, Width - 220, Option);
        option.Choice("On the beach", new Rect(0, 0, Width - 220, Option));
        option.Object.AddComponent<SurveyOption>();
        // The template is stored inactive, so a copy has to be switched on before it can be seen.
        option.Object.IsActive = false;
        return m_Bundle.Add("Choice", option.Object);
    }

    /// <summary>Quiz option, which is marked right or wrong at once.</summary>
    private SceneObject MakeAnswer()
    {
        // Higher than a survey choice, and used for the template, its button and the middle of the
        // signs.
        const float height = 98;
        var option = Pane.Template("Answer", build.Kit, Width - 220, height);
        option.CreamButton("Soup", new Rect(0, 0, Width - 220, height));
        var judged = option.Object.AddComponent<SurveyOption>();
        judged.m_CorrectIndicator = AddSign("Right", "tick", 1.6f);
        judged.m_IncorrectIndicator = AddSign("Wrong", "icon-close", 1);
        (judged.m_CorrectSfx, judged.m_IncorrectSfx) =
            ("event:/sfx/general_ui/survey_correct", "event:/sfx/general_ui/survey_incorrect");
        option.Object.IsActive = false;
        return m_Bundle.Add("Answer", option.Object);

        SceneObject AddSign(string name, string drawing, float scale)
        {
            // Both signs share this point, 498 of 540 across and half way down. They start hidden,
            // so that the answer is not given away before the player has chosen.
            var sign = option.Point(name, Width - 262, height / 2);
            sign.Picture(drawing, 0, 0, scale);
            sign.Object.IsActive = false;
            return sign.Object;
        }
    }
}
