/*
 * Builds the window for deleting an account: instructions, a field for typing a confirming word,
 * and a button in two states. Input goes to the DeleteAccountModal component, which is told about
 * each change of the field and holds both states of the button. The finished screen is then added
 * as a scene to the bundle named in the path.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Window in which players delete their account and all data.</summary>
internal sealed class DeleteAccountContent() : FeatureContent("delete-account")
{
    private const float Width = 560;
    /// <summary>
    /// Free space at either side. It leaves 480 of the 560 for the field and the buttons.
    /// </summary>
    private const float Side = 40;

    public override void Add(ContentBuild build)
    {
        var path = ScenePaths.kDeleteAccountModal;
        var screen = Pane.Screen(path.name!, build.Kit);
        var modal = screen.Object.AddComponent<DeleteAccountModal>();
        var panel = screen.OpenWindow(Width, 300);
        modal.m_Window = panel.Behaviour;
        Pane.Localize(panel.Title("Delete account", width: 380), "DeleteAccountModal:Confirm:Title");
        panel.CloseButton().onTapped.Calls(modal, m => m.OnCloseButtonPressed);
        // The back key calls the same method as the close button, so both ways out behave alike.
        screen.BackKey().Calls(modal, m => m.OnCloseButtonPressed);

        panel.Column(top: 92, Side, bottom: 28, gap: 20);
        modal.m_InstructionsLabel = panel.Paragraph("This deletes your game.", TextStyle.Body);
        Pane.Localize(modal.m_InstructionsLabel, "DeleteAccountModal:Instructions");
        modal.m_ConfirmStringKey = "DeleteAccountModal:Word";
        // The field is centred: 70 + 340 + 70 = 480. A translated confirming word longer than the
        // limit could not be typed in full.
        var field = panel.Slot("Word", Width - 2 * Side, 60)
            .Input<DeleteAccountInputField>("DELETE", new Rect(70, 0, Width - 2 * Side - 140, 58), limit: 20);
        field.SceneObject.AddComponent<TypingFocus>();
        field.Changed.Calls(modal, m => m.ValueChangeCheck);
        modal.m_InputField = field;
        // The cast throws if the field has a placeholder of another type.
        modal.m_PlaceholderLabel = (Label)field.Placeholder!;

        var button = panel.Slot("Buttons", Width - 2 * Side, 92);
        modal.m_ConfirmButtonEnabled = AddButton("Confirm", isEnabled: true);
        modal.m_ConfirmButtonDisabled = AddButton("Unconfirmed", isEnabled: false);
        build.Bundle(path.bundle!).AddScene(path.name!, screen.Object);

        // Both versions lie at the same place. Only the enabled one is connected to the deletion,
        // and the whole layer is returned so that the modal can switch between them.
        SceneObject AddButton(string name, bool isEnabled)
        {
            var layer = button.Layer(name);
            var made = layer.CoralButton("Delete", new Rect(100, 4, Width - 2 * Side - 200, 78));
            Pane.Localize(made, "DeleteAccountModal:Delete");
            made.IsInteractable = isEnabled;
            if (isEnabled)
                made.onTapped.Calls(modal, m => m.OnConfirmButtonPressed);
            return layer.Object;
        }
    }
}
