/*
 * Adds a group of controls for a CheatsVenueStoreUnlock that sits on the group's own object. The
 * slider and button call the view, and the view holds the labels for the share, success and
 * failure.
 */
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class UpgradesPart() : CheatsPart(On.Player, "Upgrades of the selected venue")
{
    public override void Add(ToolPage page, ContentBuild build)
    {
        var group = page.Group("Upgrades");
        var view = group.Object.AddComponent<CheatsVenueStoreUnlock>();
        view.m_ChapterDropdown = group.Dropdown("Chapters", 300);
        view.m_UnlockTierPercentSlider = group.Slider("Share", 300);
        view.m_UnlockTierPercentSlider.Changed.Calls(view, static v => v.OnShareChanged);
        view.m_SliderPercentLabel = group.Text("", 180);
        var button = group.Button("Raise upgrades");
        button.Clicked.Calls(view, static v => v.OnUnlockButtonPressed);
        // The view takes the scene object here and not the button, so the click has to be
        // connected through the button itself.
        view.m_UnlockButton = button.SceneObject;
        group.NewLine();
        view.m_SuccessLabel = group.Text("The venue has them.", 400);
        view.m_FailedLabel = group.Text("That was not possible. Is a venue selected?", 600);
    }
}
