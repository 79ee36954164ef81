/*
 * Lays out the controls of a RorodedivController and gives it references to them. No click is
 * connected here, so the buttons get their effect through the controller. Add also builds two
 * groups that the controller receives as whole objects, one for after its start and one for a
 * running submission.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Requests random levels of a venue from the server, and writes statistics about them.</summary>
internal sealed class LevelRollsScene() : ToolScene("LevelRolls", "Level rolls")
{
    public override void Add(ToolPage page, ContentBuild build)
    {
        var rolls = page.ToolScreen.SceneObject.AddComponent<RorodedivController>();
        rolls.ProgressText = page.Text("", page.Width);
        page.Caption("Venue, lowest chapter, rolls for each level");
        rolls.VenueInputField = page.Input("Venue", 150, InputContent.Integer, limit: 6);
        rolls.MinChapterInputField = page.Input("Chapter", 150, InputContent.Integer, limit: 6);
        rolls.RollCountInputField = page.Input("Rolls", 150, InputContent.Integer, limit: 6);
        rolls.m_VenueLevelTypeDropdown = page.Dropdown("Levels", 260);
        rolls.StartButton = page.Button("Start");
        page.Caption("Folder of the tables");
        rolls.CSVSaveFileDestInputField = page.Input("Folder", page.Width);
        page.NewLine();
        rolls.UpgradeMapButton = page.Button("Upgrade map");
        rolls.SubmissionChecklistButton = page.Button("Submission check");
        rolls.DevSettingsButton = page.Button("Developer settings", 300);

        var ready = page.Group("Ready");
        ready.Text("The player is logged in. Nothing here costs or brings him anything.", page.Width);
        // The array takes the whole group, so its text is switched together with it. Anything else
        // that has to wait for the start belongs in this array or inside the group.
        rolls.objectsActivatedAfterInit = [ready.Object];
        var check = page.Group("Submission");
        rolls.SubmissionInProgress = check.Object;
        // The label lies inside the group that is handed over above, so it appears and disappears
        // with that group.
        rolls.SubmissionInProgressText = check.Place("Progress", page.Width, 160).Label("", TextStyle.Body);
    }
}
