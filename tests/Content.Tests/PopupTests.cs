/*
 * Opens the game's popups in the gallery and checks two things: that their labels have room in
 * five languages, and that the dialog for a lost connection gets the input while other popups are
 * about. AssertFits measures each label it finds below a popup against the area the label has been
 * given. Steps between opening and looking give the popups time to appear.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content.Tests;

public sealed class PopupTests : ContentTest
{
    [Theory]
    [InlineData("en")]
    [InlineData("fr")]
    [InlineData("it")]
    [InlineData("de")]
    [InlineData("es")]
    public void What_popups_say_fits_in_every_language(string language)
    {
        Open("GalleryPopups");
        LocalSaveManager.Instance.SelectedLanguage = language;
        // Has to follow the change of language and come before the first popup, or the labels
        // would be measured with the strings of the language before.
        StringManager.Instance.ResetStrings();

        ConnectionErrorDialog.TryToShowConnectionLostModal(maintenanceModal: false, "");
        var dialog = Host.Scenes.Find<ConnectionErrorDialog>()!;
        // The search in AssertFits does not ask for inactive objects, so the button is switched on
        // to have its label measured.
        dialog.retryButton.IsActive = true;
        AssertFits(dialog);
        dialog.Close();

        // The second value is the rest of the key, since the buttons are not named alike: the
        // third pair gives "UpgradeAvailable:Button:GooglePlay".
        foreach (var (message, button) in new[]
        {
            ("ConnectionLost", "Button"), ("ConfigUpdate", "Button"), ("UpgradeAvailable", "Button:GooglePlay"),
            ("ServiceUnavailable", "ButtonTitle"),
        })
            SceneUtils.DisplayGenericLocalizedMessagePopup(
                $"{message}:Title", $"{message}:Body", $"{message}:{button}");
        SceneUtils.DisplayGenericLocalizedMessagePopup("RestoredSave:Title", "RestoredSave:NoCopy");
        Step(15);
        for (var popup = Host.Scenes.Find<GenericMessagePopup>(); popup != null; Step(15))
        {
            AssertFits(popup);
            popup.OnButtonPressed();
        }

        SceneUtils.DisplayGenericLocalizedConfirmationPopup(
            "Quit:AndroidBackButton:Title", "Quit:AndroidBackButton:ConfirmMessage", "", "", null, isLeaving: true);
        Step(15);
        AssertFits(Host.Scenes.Find<GenericConfirmationPopup>()!);
    }

    [Theory]
    [InlineData("tap Later")]
    [InlineData("key Escape")]
    public void The_lost_connection_lies_above_all_that_has_opened_before_and_after_it(string answer)
    {
        Open("GalleryPopups");
        // One popup is opened and answered before the dialog and another is opened after it, so
        // both orders named in the title occur.
        SceneUtils.DisplayGenericMessagePopup("1", "");
        Step(15);
        Host.Scenes.Find<GenericMessagePopup>()!.OnButtonPressed();
        Step(15);
        ConnectionErrorDialog.TryToShowConnectionLostModal(maintenanceModal: false, "");
        SceneUtils.DisplayGenericMessagePopup("2", "");
        // Players need a moment to notice what opens by itself.
        Step(30);

        var dialog = Host.Scenes.Find<ConnectionErrorDialog>()!.SceneObject;
        var later = dialog.FindAllBelow<Button>()
            .Single(button => button.SceneObject.Name == "Later").Transform.Position;
        // "tap Later" becomes a tap at the button's position, with a decimal point in any culture.
        // "key Escape" has no such word and stays as it is.
        new InputScript([answer.Replace("Later", FormattableString.Invariant($"{later.X} {later.Y}")), "wait 0.5"])
            .Play(Host);
        // The dialog's window is gone and the popup is still there, so the answer went to the
        // dialog alone.
        Assert.Null(dialog.FindBelow<WindowMotion>());
        Assert.NotNull(Host.Scenes.Find<GenericMessagePopup>());
    }

    /// <summary>Long words on buttons may be slightly smaller.</summary>
    private void AssertFits(Component popup)
    {
        const float leastShare = 0.8f;
        Step(15);
        foreach (var label in popup.SceneObject.FindAllBelow<Label>())
        {
            var (room, block) = (label.Transform.Size, label.Block);
            // Wrapped text is measured at the width of its room and can fail by height; other text
            // gets endless width and can fail by its length.
            var size = block.Measure(block.Text, block.Wraps ? room.X : float.PositiveInfinity);
            // A label that may shrink is judged at 0.8 of its size: text 110 wide counts as 88 and
            // fits into 90.
            if (block.FitsArea)
                size *= leastShare;
            Assert.True(
                size.X <= room.X + 1 && size.Y <= room.Y + 1, $"\"{label.Text}\" needs {size}, there is {room}.");
        }
    }
}
