/*
 * Builds the modal in which a player enters a prize draw by e-mail address. Add puts a form layer
 * and a thanks layer on the same panel and connects the controls to SweepstakesEntryModal, which
 * also receives the field, both submit buttons and the spinner. AddMotions then supplies the
 * states that open the panel and replace the form with the thanks.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Entry form for a prize draw, with a field for an address.</summary>
internal sealed class SweepstakesScene(ContentBuild build)
{
    private const float Width = 720, Height = 696, Side = 60;

    public void Add()
    {
        var path = ScenePaths.kSweepstakesEntryModal;
        var screen = Pane.Screen(path.name!, build.Kit);
        var modal = screen.Object.AddComponent<SweepstakesEntryModal>();
        screen.Dim(0.6f);
        var panel = screen.Middle("Slip", Width, Height);
        panel.Fill("panel");
        Pane.Localize(panel.Title("The great draw", Tone.Coral, 440), "Sweepstakes:Title");
        panel.CloseButton().onTapped.Calls(modal, m => m.OnCloseButtonPressed);

        var prize = panel.Stage(new Rect(30, 52, Width - 60, 260));
        prize.Confetti(new Rect(30, 20, prize.Size.X - 60, 120), 22);
        prize.Picture("great-prize", prize.Size.X / 2, 230, 1.04f);

        var form = panel.Layer("Form");
        Pane.Localize(form.Label("…", TextStyle.Body, new Rect(Side, 326, Width - 2 * Side, 62)), "Sweepstakes:Text");
        modal.m_EmailInputField = form.Input(
            "name@example.com", new Rect(Side, 398, Width - 2 * Side, 64), InputContent.EmailAddress, limit: 100);
        Pane.Localize(modal.m_EmailInputField.Placeholder!, "Sweepstakes:Address");
        modal.m_EmailInputField.Changed.Calls(modal, m => m.OnEmailInputChanged);
        // Centred on the panel: 170 on the left, 720 - 120 - 220 = 380 wide, 170 on the right.
        var place = new Rect(Side + 110, 484, Width - 2 * Side - 220, 80);
        // Both submit buttons have the same place and text but call different methods, so the
        // modal has to show just one at a time.
        modal.m_SubmitButton = AddButton(form.GreenButton("Take part", place), m => m.OnSubmitButtonPressed);
        modal.m_SubmitButtonGray = AddButton(form.GreyButton("Take part", place), m => m.OnGraySubmitButtonPressed);
        modal.m_SubmitButtonGray.SceneObject.Name = "Not yet";
        var terms = form.CreamButton("Terms", new Rect(Side + 130, 590, Width - 2 * Side - 260, 62));
        Pane.Localize(terms, "Sweepstakes:Terms");
        terms.onTapped.Calls(modal, m => m.OnTermsAndConditionsButtonPressed);
        // The wheel stands at 630, right of the submit button's end at 550, and at 524, the
        // button's middle height.
        var wheel = form.Point("Wheel", Width - Side - 30, 524);
        wheel.NotchWheel();
        modal.m_LoadingSpinner = wheel.Object;

        var thanks = panel.Layer("Thanks");
        thanks.Picture("tick", Width / 2, 410, 3);
        Pane.Localize(thanks.Label("…", TextStyle.Headline, new Rect(Side, 480, Width - 2 * Side, 100)), "Sweepstakes:Thanks");
        AddMotions(screen, panel, form, thanks, modal);
        build.Bundle(path.bundle!).AddScene(path.name!, screen.Object);

        Button AddButton(ButtonAdv button, Func<SweepstakesEntryModal, Action> pressed)
        {
            Pane.Localize(button, "Sweepstakes:Submit");
            button.onTapped.Calls(modal, pressed);
            return button;
        }
    }

    private void AddMotions(Pane screen, Pane panel, Pane form, Pane thanks, SweepstakesEntryModal modal)
    {
        // The fades below work on these groups, so both layers need one. The thanks start
        // transparent because they lie over the form from the beginning.
        form.Object.AddComponent<CanvasGroup>();
        thanks.Object.AddComponent<CanvasGroup>().Alpha = 0;
        modal.m_Animator = screen.Object.AddComponent<Animator>();
        // Rest moves nothing. Opening grows the panel from 0.8 past its size to 1.04 and back to
        // 1. On success the form is gone at 160, just when the thanks begin to appear, so the two
        // texts never mix.
        modal.m_Animator.Data = build.Bundle(ScenePaths.kSweepstakesEntryModal.bundle!).Add("slip_motions", new AnimatorData()
            .AddState("Rest", new ClipDraft(screen.Object).Finish())
            .AddState("SweepstakesModalOpen", new ClipDraft(screen.Object)
                .Scale(panel.Object, (0, 0.8f), (160, 1.04f), (260, 1)).Finish())
            .AddState("SweepstakesEmailSuccess", new ClipDraft(screen.Object)
                .Fade(form.Object, (0, 1), (160, 0)).Fade(thanks.Object, (160, 0), (320, 1)).Finish()));
    }
}
