/*
 * Builds the developer tray as a scrolling column on a card at the right edge, with a place for
 * the difficulty panel to its left. Add calls one helper per section, and the order of these calls
 * is the order on the page. Each section puts its components on its own pane or on the page and
 * gives them the labels and controls they work on. The level and difficulty templates are not
 * built here but handed to VenuePanel components.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Developer tray over the game, opened by F11.</summary>
/// <param name="level">Additional tools during a level.</param>
/// <param name="difficulty">Panel about the difficulty, shown during a level.</param>
internal sealed class WorkshopTray(SceneObject level, SceneObject difficulty)
{
    /// <summary>
    /// Width of a full line in the tray and of the level template in WorkshopLevel. Sections divide
    /// it exactly, so a change here needs a look at their fixed widths.
    /// </summary>
    public const float Width = 420;

    public void Add(Pane screen)
    {
        var all = screen.Middle("Tray", 1600, 1000);
        // Spans x from 680 to 1120, which leaves a gap of 20 before the card at 1140.
        all.Part("Difficulty", new Rect(680, 4, 440, 52)).Object.AddComponent<VenuePanel>().m_Template = difficulty;
        var tray = all.Card(new Rect(1140, 20, Width + 30, 950));
        // The card is 450 wide, and a margin of 15 on both sides leaves the 420 of Width. No
        // screen is passed, so reading ToolScreen on this page or its groups throws; what is added
        // here must do without it.
        var page = ToolPage.In(tray, air: 15);
        AddVersions(page);
        AddBundles(page.Place("Bundles", Width, 75));
        AddSpeed(page);
        // The group starts with height 0 and grows with its content, so the level tools take up
        // room only once they are there.
        page.Group("Level").Object.AddComponent<VenuePanel>().m_Template = level;
        AddConsole(page);
        DiagnosticsPart.Add(page);
        var device = page.Place("Device info", Width, 100);
        var info = device.Object.AddComponent<DeviceInfo>();
        info.m_InfoText = device.Label("", TextStyle.Small);
        // Starts without options; they are left to code at run time.
        info.m_DeviceModels = page.Dropdown("Device", Width);
        // These two components pass the selection on to all of their kind in the open scenes.
        info.m_ApplyToOffsetter = device.Object.AddComponent<DeviceRectOffsetter>();
        info.m_ApplyToPositioner = device.Object.AddComponent<DeviceLocalPositioner>();
        AddSnapshots(page);
    }

    private static void AddVersions(ToolPage page)
    {
        // Two rows of 25 fill the height of 50.
        var place = page.Place("Versions", Width, 50);
        var versions = place.Object.AddComponent<UpdateVersionStrings>();
        versions.versionText = place.Label("", TextStyle.Small, new Rect(0, 0, Width, 25));
        versions.appVersionText = place.Label("", TextStyle.Small, new Rect(0, 25, Width / 2, 25));
        versions.dlcVersionText = place.Label("", TextStyle.Small, new Rect(Width / 2, 25, Width / 2, 25));
        versions.envVersionText = place.Label("", TextStyle.Small, new Rect(0, 25, Width, 25));
        var queue = page.Text("", Width);
        queue.SceneObject.AddComponent<MapContentQueueStatusUI>().text = queue;
    }

    /// <summary>Shows which scene waits for bundles, which ones and how many, and the last result.</summary>
    private static void AddBundles(Pane place)
    {
        // Three rows of 25 fill the 75 that Add reserves. In the first row, the caption takes 80,
        // the two numbers 70 each, and the loader name the remaining 200 of 420.
        const float line = 25, number = 70, caption = 80;
        var bundles = place.Object.AddComponent<AssetSetLoaderInspector>();
        place.Label("Bundles", TextStyle.Small, new Rect(0, 0, caption, line));
        bundles.m_LoaderNameText =
            place.Label("", TextStyle.Small, new Rect(caption, 0, Width - caption - 2 * number, line));
        bundles.m_NumPendingBundlesText =
            place.Label("", TextStyle.Small, new Rect(Width - 2 * number, 0, number, line));
        bundles.m_NumFailedBundlesText = place.Label("", TextStyle.Small, new Rect(Width - number, 0, number, line));
        bundles.m_PendingBundlesText = place.Label("", TextStyle.Small, new Rect(0, line, Width, line));
        // The last row is split into a half and two quarters: 210 + 105 + 105 = 420.
        bundles.m_LastResponseBundleText = place.Label("", TextStyle.Small, new Rect(0, 2 * line, Width / 2, line));
        bundles.m_LastResponseResultText =
            place.Label("", TextStyle.Small, new Rect(Width / 2, 2 * line, Width / 4, line));
        bundles.m_LastResponseBreadcrumbText =
            place.Label("", TextStyle.Small, new Rect(Width * 3 / 4, 2 * line, Width / 4, line));
    }

    private static void AddSpeed(ToolPage page)
    {
        const float widthOfNumber = 100;
        // Leaves just enough for the number beside it: 306 + 14 + 100 = 420. A wider slider would
        // push the number onto a new line.
        var slider = page.Slider("Speed", Width - widthOfNumber - 14);
        var place = page.Place("Speed now", widthOfNumber);
        var speed = place.Object.AddComponent<TimeScaleView>();
        place.Object.AddComponent<TimeScaleSingletonBehaviour>();
        (speed.m_Log2Slider, speed.m_ScaleText) = (slider, place.Label("1", TextStyle.Number));
        // Visible while the game does not run at normal speed.
        var clock = place.Picture("icon-clock", widthOfNumber - 10, 10, 0.6f);
        clock.SceneObject.AddComponent<HoverUI>().m_Offset = new(0, 6, 0);
        // The time scale component gets the icon's object, not the picture, because it switches
        // the whole object on and off.
        speed.m_ActiveRootIfScaled = clock.SceneObject;
    }

    private static void AddConsole(ToolPage page)
    {
        // The whole pane of 420 by 84 serves as the button, so the fill and the label go onto it
        // first.
        var place = page.Place("Console", Width, 84);
        var console = place.Object.AddComponent<ConsoleLogController>();
        console.ConsoleLoader = place.Object.AddComponent<ConsoleLoader>();
        place.Fill("sheet").Colour = new Colour(0.5f, 0.5f, 0.5f);
        // The text comes from the controller's own constant, so the label built here cannot drift
        // from it.
        place.Label(ConsoleLogController.OffText, TextStyle.Small.Centred);
        console.ConsoleButton = place.AsButton();
        console.ConsoleButton.Clicked.Calls(console, static c => c.ToggleConsole);
        var faults = page.Toggle("Opens with each fault", Width);
        faults.SceneObject.AddComponent<ConsoleExceptionToggle>();
        console.m_ExceptionToggle = faults.SceneObject;
        // The toggle is built inactive and the console controller holds its object. Only the
        // toggle is switched off, not the place around it, so its line in the tray stays reserved.
        faults.SceneObject.IsActive = false;
    }

    /// <summary>Visible only while server responses are recorded or replayed from files.</summary>
    private static void AddSnapshots(ToolPage page)
    {
        // Sits on the page and not on the two rows, because a component on a row would be switched
        // off together with it.
        var status = page.Object.AddComponent<HttpResponseSnapshotterStatusLabel>();
        (status.m_UseSnapshotNode, status.m_UseSnapshotStatusLabel) = Add("Answers from files");
        (status.m_SaveSnapshotNode, status.m_SaveSnapshotStatusLabel) = Add("Answers are kept");

        (SceneObject Node, Label Status) Add(string text)
        {
            // Caption and status share one place, 340 + 80 = 420 wide, so switching the returned
            // node hides both.
            var place = page.Place(text, Width, 30);
            place.Label(text, TextStyle.Small, new Rect(0, 0, Width - 80, 30));
            return (place.Object, place.Label("OFF", TextStyle.Small.Right, new Rect(Width - 80, 0, 80, 30)));
        }
    }
}
