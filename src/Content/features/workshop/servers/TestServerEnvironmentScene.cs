/*
 * Places the controls of a TestEnvironmentController by rectangles, with buttons and a card of
 * addresses on the left and a log on the right. AddSelector builds the card and returns its
 * EnvironmentSelector, which the controller keeps. The selector also gets one row as a template
 * for its addresses.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Tests the most important requests against a list of server addresses.</summary>
internal sealed class TestServerEnvironmentScene() : ToolScene("TestServerEnvironment", "Servers")
{
    public override void Add(ToolPage page, ContentBuild build) { }

    protected override void Furnish(Pane page, ToolScreen screen, ContentBuild build)
    {
        var tests = screen.SceneObject.AddComponent<TestEnvironmentController>();
        // The running game now has the save of another player, so it has to restart.
        screen.Closing.Calls(tests, static t => t.RestartGame);
        // The buttons span 30 to 360 and 380 to 630, in line with the card below, and the log
        // starts at 650.
        tests.selectEndpointsButton = page.CreamButton("Select endpoints", new Rect(30, 100, 330, 56));
        tests.runTestsButton = page.GreenButton("Run tests", new Rect(380, 100, 250, 56));
        tests.console = page.LogText(new Rect(650, 100, 920, 870)).m_Label;
        tests.selector = AddSelector(page.Card(new Rect(30, 180, 600, 790)));
    }

    private static EnvironmentSelector AddSelector(Pane card)
    {
        var selector = card.Object.AddComponent<EnvironmentSelector>();
        selector.newEndpointInput = card.Input("Another address", new Rect(20, 20, 420, 56));
        card.CreamButton("Add", new Rect(456, 20, 124, 54)).Clicked.Calls(selector, static s => s.AddNewEndpointSelector);
        // The row carries its own ApiEndpointToTest with references to its tick and label, so the
        // template holds all that an entry needs.
        var row = card.Part("Endpoint", new Rect(20, 96, 560, 56));
        var entry = row.Object.AddComponent<ApiEndpointToTest>();
        entry.toggle = row.Tick("", new Rect(0, 0, 60, 56));
        entry.toggle.SceneObject.Name = "Chosen";
        entry.endpoint = row.Label("", TextStyle.Small.Left, new Rect(66, 0, 494, 56));
        // The template lies on the card itself at y 96, just below the input for a new address.
        selector.endpointTemplateObj = row.Object;
        return selector;
    }
}
