/*
 * Builds a small screen with an input for one level, a button that plays it and one that plays the
 * next of a fixed list. VVEButton does the work at run time; Add only fills its fields, connects
 * the buttons to its methods and stores the scene in its bundle.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Developer scene over the town that plays any level as one of the supper club.</summary>
internal sealed class SupperSampleScene(ContentBuild build)
{
    /// <summary>
    /// Event under which the levels are played.
    /// </summary>
    private const int Club = 3;
    private const float Width = 520, Height = 330;

    public void Add()
    {
        var screen = Pane.Screen("SupperSample", build.Kit);
        screen.BackKey().Calls(screen.Object.AddComponent<CancelButton>(), b => b.OnExit);
        var control = screen.Object.AddComponent<VVEButton>();
        (control.eventId, control.fillerLevels) = (Club, ["1.4.201", "1.4.202", "2.2.201", "2.2.202"]);
        // Made before the panel in order to lie behind it. Tint and panel are handed over
        // separately, so each can be switched on its own.
        var tint = screen.Layer("Tint");
        tint.Dim(0.3f);
        control.bgPanel = tint.Object;
        var panel = screen.Middle("Panel", Width, Height);
        panel.Fill("panel");
        control.panel = panel.Object;
        control.levelTextField = panel.Input("1.4.203", new Rect(60, 40, Width - 120, 56));
        panel.GreenButton("Play it", new Rect(60, 116, Width - 120, 76)).onTapped
            .Calls(control, c => c.OnPlayGivenLevelClicked);
        panel.GreenButton("Play the next", new Rect(60, 210, Width - 120, 76)).onTapped
            .Calls(control, c => c.OnPlayFillerLevelsClicked);
        // Sits on the screen, outside both tint and panel, so hiding those two does not take this
        // button away.
        screen.RoundButton(Tone.Grape, "icon-wheel", 1500, 200, 40).onTapped
            .Calls(control, c => c.OnShowButtonClicked);
        build.Bundle(VVEButton.Bundle).AddScene(screen.Object.Name, screen.Object);
    }
}
