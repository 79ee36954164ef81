/*
 * Builds two templates that WorkshopContent stores in the bundle and WorkshopTray hands to
 * VenuePanel components. Make gives a column of tools for the running level: labels on top, then
 * buttons and fields, then a message for the end of the level. MakeDifficulty gives a button with
 * a card above it. Controls are placed in the order of the calls, and the components get them
 * through their fields.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Developer tools for the running level.</summary>
internal static class WorkshopLevel
{
    /// <summary>
    /// Two controls and the gap of 14 between them fill a line exactly: 203 + 14 + 203 = 420. The
    /// 14 repeats the private Gap of ToolPage; if they differ, the pairs may break onto separate
    /// lines.
    /// </summary>
    private const float Half = (WorkshopTray.Width - 14) / 2;

    public static SceneObject Make(Artwork kit)
    {
        // The height of 900 is only a start, since ToolPage.On adds a fitter that makes the
        // template as high as its content.
        var template = Pane.Template("Level panel", kit, WorkshopTray.Width, 900);
        var page = ToolPage.On(template);
        AddLabels(page);
        var panel = template.Object.AddComponent<LevelCheatController>();
        panel.m_RestartLevelButton = page.Button("Restart", Half);
        panel.m_RestartLevelButton.Clicked.Calls(panel, static p => p.RestartWithCachedResponse);
        panel.m_ScoreTextField = page.Input("Score (idle)", Half, InputContent.Integer);
        panel.m_ScoreTextField.EditEnded.Calls(panel, static p => p.FinishedEnteringScoreText);
        // The list has no options here; they are left to code at run time.
        panel.m_CheatWinStarsDropdown = page.Dropdown("Stars", Half);
        panel.m_CheatWinButton = page.Button("Win (idle)", Half);
        panel.m_CheatLoseButton = page.Button("Lose (idle)", Half);
        panel.m_CheatLoseAndPTCButton = page.Button("Go on (idle)", Half);
        panel.m_CheatFillFrenzyButton = page.Button("Fill (idle)", Half);
        panel.m_CheatToggleFrenzyButton = page.Button("Brisko (idle)", Half);
        panel.m_CheatToggleShowFrenzyPointsButton = page.Button("Points (idle)", Half);
        panel.m_CheatToggleDebugFastServiceButton = page.Button("Speed (idle)", Half);
        panel.m_CheatTogglePauseMenuView = page.Button("Pause (idle)", Half);
        // Takes the full width, so it starts a new line and the pause button before it stands
        // alone.
        panel.m_CanMoveToUndeliverableRoomToggle = page.Toggle("Goes to any room (idle)", WorkshopTray.Width);
        // Comes last because it needs the finished restart button and puts its message at the
        // bottom.
        AddEnd(page, panel.m_RestartLevelButton.SceneObject);
        return template.Object;
    }

    /// <summary>Panel that slides down and shows how the server has made the level easier.</summary>
    public static SceneObject MakeDifficulty(Artwork kit)
    {
        const float width = 440, height = 520, heightOfButton = 52;
        // Only as high as the button, which matches the 440 by 52 place that WorkshopTray
        // reserves. The card lies outside these bounds.
        var template = Pane.Template("Difficulty panel", kit, width, heightOfButton);
        var status = template.Object.AddComponent<CheatsVenueHudCasualModeStatus>();
        // At y = -520 with a height of 468, the card ends at -52, so at first it lies wholly above
        // the button. The status component gets its transform as the tray background.
        var tray = template.Card(new Rect(0, -height, width, height - heightOfButton));
        (status.m_TrayBackground, status.m_DynamicDifficultyProperties) =
            (tray.Transform, tray.Label("", TextStyle.Small, new Rect(20, 20, width - 40, height - 100)));
        template.CreamButton("Difficulty", new Rect(0, 0, width, heightOfButton))
            .Clicked.Calls(status, static s => s.OnTrayButtonPressed);
        return template.Object;
    }

    private static void AddLabels(ToolPage page)
    {
        var level = page.Text("", WorkshopTray.Width);
        level.SceneObject.AddComponent<SelectedLevelCheatText>().m_SelectedLevelText = level;
        // These four texts share a line: 130 + 60 + 70 + 70 and three gaps of 14 make 372 of 420.
        // Wider texts would push the last one onto the next line.
        page.Text("Guests served", 130);
        var guests = page.Text("", 60);
        guests.SceneObject.AddComponent<NumPartiesServedCheatText>().m_NumPartiesServedText = guests;
        page.Text("Points", 70);
        var points = page.Text("", 70);
        var shown = points.SceneObject.AddComponent<VenuePointsForWinConText>();
        (shown.m_CollectedPointsText, shown.m_FormatLocaleId) = (points, "PayToContinueModal:AddCustomers");
    }

    /// <summary>The restart button is disabled once the level is over.</summary>
    private static void AddEnd(ToolPage page, SceneObject restart)
    {
        var over = page.Object.AddComponent<RootActivator>();
        (over.m_Roots, over.m_RootsMayBeActive) =
            ([page.Text("The level is over.", WorkshopTray.Width).SceneObject], false);
        // The message is driven through the activator above, while the restart button goes to a
        // second component.
        page.Object.AddComponent<VenueLevelEndedRootActivator>().m_RootActivators = [over];
        page.Object.AddComponent<HideOrShowWhenLevelEnds>().objectsToHideOrShow = [restart];
    }
}
