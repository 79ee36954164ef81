/*
 * Builds the controls that move a player to a chosen venue, chapter and level, and hands them to
 * one view component. The dropdowns start without options, which are left to code.
 */
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class ProgressPart() : CheatsPart(On.Player, "Progress in the story")
{
    public override int Order => -1;

    public override void Add(ToolPage page, ContentBuild build)
    {
        var group = page.Group("Progress");
        var view = group.Object.AddComponent<VenueCheatsProgressionView>();
        group.Text("Selected venue:", 170);
        view.m_SelectedVenueIdText = group.Text("", 80);
        group.Text("Play next:", 110);
        view.m_VenuesDropdown = group.Dropdown("Next venue", 130);
        view.m_ChaptersDropdown = group.Dropdown("Next chapter", 130);
        view.m_LevelsDropdown = group.Dropdown("Next level", 130);
        group.Text("Stars in each before:", 210);
        view.m_PassStarsDropdown = group.Dropdown("Pass stars", 130);
        group.NewLine();
        // Neither button gets a call here; the view receives the buttons themselves.
        view.m_UnlockLevelButton = group.Button("Unlock level");
        view.m_UnlockEndOfContentButton = group.Button("Unlock end of content", 340);
        view.m_NoAutoSelectedBoostsToggle = group.Toggle("No auto-selected boosts (idle)", 420);
        group.NewLine();
        // Both outcomes are written at build time as separate labels, so the view can report one
        // by showing its label.
        view.m_SuccessLabel = group.Text("The player has come there.", 400);
        view.m_FailureLabel = group.Text("That was not possible.", 400);
    }
}
