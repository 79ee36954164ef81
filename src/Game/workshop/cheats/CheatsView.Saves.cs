/*
 * Asks for a save tag and confirms what to do with it, without touching any save data. Both button
 * handlers check the input through TryGetTag, which reports a bad tag in statusText, and then hide
 * the two tag buttons so that no second request can start meanwhile.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Named saves, which the server does not support. Only the prompts exist.</remarks>
public sealed partial class CheatsView
{
    [Authored] internal InputField saveFileTagText = null!;
    [Authored] internal SceneObject m_RestoreSaveTagButton;
    [Authored] internal SceneObject m_WriteSaveTagButton;

    public void OnSaveFileTagSaveButton()
    {
        if (!TryGetTag(out var tag))
            return;
        ShowTagButtons(false);
        SceneUtils.DisplayGenericConfirmationPopup(
            "Write Save to Tag?",
            $"Write your current save state to {tag}?",
            "Yes",
            "No",
            isConfirmed =>
            {
                // The popup can outlive the menu, so the view is checked before its buttons are
                // shown again.
                if (!isConfirmed && Live.Exists(this))
                    ShowTagButtons(true);
            });
    }

    public void OnSaveFileTagRestoreButton()
    {
        if (!TryGetTag(out _))
            return;
        statusText.Text = "Waiting for save tag restore";
        ShowTagButtons(false);
    }

    private bool TryGetTag(out string tag)
    {
        // Spaces around the tag are dropped, so " a " passes as "a", while "a b" and blank input
        // are refused.
        tag = saveFileTagText.Text.Trim();
        if (tag.Length > 0 && !tag.Contains(' '))
            return true;
        statusText.Text = "Save file tag names should not contain spaces!";
        return false;
    }

    private void ShowTagButtons(bool areShown)
    {
        SceneNodeView.SetActive(m_RestoreSaveTagButton, areShown);
        SceneNodeView.SetActive(m_WriteSaveTagButton, areShown);
    }
}
