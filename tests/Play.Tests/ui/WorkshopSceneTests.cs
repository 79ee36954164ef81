/*
 * Drives the running game through its developer scenes with taps and keys, then checks what a user
 * would see or find: shown texts, files written under the workshop folder, and logged errors. All
 * but the tap recording test go through Open, which starts the game and walks the menus to one
 * scene. Options therefore have to be set before the start. After that the tests move in steps,
 * waiting for a text or a scene before the next tap, since the game needs time to react.
 */
using System.Net;
using System.Net.Sockets;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests scenes for developers.</summary>
public sealed class WorkshopSceneTests : PlayTest
{
    public WorkshopSceneTests() => Options = Options with { IsDeveloper = true };

    private string Tools => Path.Combine(Run.Host.Folders.Persistent, "workshop");

    [Fact]
    public void Dealt_levels_become_tables_and_cost_nothing()
    {
        // Set ahead of Open, because Open starts the game with the options as they then stand.
        Options = Options with { Player = "1-1-5" };
        Open("Level rolls", "LevelRolls");
        // The inventory is kept as text, so the later comparison is by content and does not depend
        // on the live objects staying unchanged.
        var before = Json.Write(Player.Inventory!.Select(static item => $"{item}").ToArray());
        var energy = Player.GetEnergyBalance(EnergyType.Standard, false)!.energy;
        AwaitText("Ready to Roll");
        Type("Rolls", "3");
        Run.Tap("Start");
        // This wait has to stand between the two for "Ready to Roll": without it the second could
        // be met by the idle text still showing from before the start.
        AwaitText("Rolling against venue 1 chapter 1 level 1...");
        AwaitText("Ready to Roll", seconds: 3000);

        var rows = File.ReadAllLines(Assert.Single(Directory.GetFiles(Tools, "venue_1_Story_rorodediv_*.csv")));
        var levels = StaticConfigController.Instance.GetVenueById(1)!.chapters.Values
            .Where(static chapter => chapter.type == ChapterType.Story)
            .SelectMany(static chapter => chapter.levels.Values)
            .Where(static level => level.type == Level.LevelType.story);
        // Rows must follow the order of the config, one for each story level: chapter 2 level 3
        // gives "V1-C2-L3". Row 0 is the header and is left out.
        Assert.Equal(
            levels.Select(static level => $"V1-C{level.chapterId}-L{level.id}"),
            rows[1..].Select(static row => row.Split(',')[0]));
        var header = rows[0].Split(',');
        // Each data row splits into one more cell than the header, so a header of 10 cells needs
        // rows of 11.
        Assert.All(rows[1..], row => Assert.Equal(header.Length + 1, row.Split(',').Length));

        Assert.Equal(2, header.Count(static cell => cell.StartsWith("Coffee (", StringComparison.Ordinal)));
        // Cell 0 is the level's name, so a row passes only if something was filled in beyond it.
        Assert.All(rows[1..], static row => Assert.Contains(row.Split(',')[1..], static cell => cell.Length > 0));

        Run.Tap("Upgrade map");
        Run.Wait(0.5);
        Assert.StartsWith("UPGRADE_NAME,PLAIN_NAME,DB,DB_ID\n", File.ReadAllText(Path.Combine(Tools, "upgrade_map.csv")));
        Assert.Equal(before, Json.Write(Player.Inventory!.Select(static item => $"{item}").ToArray()));
        Assert.Equal(energy, Player.GetEnergyBalance(EnergyType.Standard, false)!.energy);
    }

    [Fact]
    public void When_the_server_goes_the_levels_dealt_so_far_are_written()
    {
        Open("Level rolls", "LevelRolls");
        AwaitText("Ready to Roll");
        Run.Tap("Start");
        // Level 4 has only been announced when the server stops, so levels 1 to 3 are complete.
        // With the header that makes the 4 lines expected below.
        AwaitText("chapter 1 level 4...");
        Run.StopServer();
        AwaitText("Ready to Roll");
        Assert.Equal(4, File.ReadAllLines(Assert.Single(Directory.GetFiles(Tools))).Length);
        Assert.True(Run.Find("Start")!.GetComponent<Button>()!.CanBeUsed);
        Run.StartServer();
        // Takes the errors logged during the outage without checking them.
        TakeErrors();
    }

    [Fact]
    public void The_servers_main_calls_work_and_an_address_without_a_server_does_not_end_the_test()
    {
        Open("Servers", "TestServerEnvironment");
        foreach (var box in Run.FindAll("Chosen").Take(2))
            Run.Tap(box);
        Run.Tap("Run tests");
        AwaitText("== All endpoints tested. ==");
        var report = Run.Texts().Single(static text => text.Contains("All endpoints")).Split('\n');
        var second = Array.FindLastIndex(report, static line => line.StartsWith("+ TESTING"));
        // The length is tested first because line[0] would throw on an empty line. The line itself
        // is passed as the message, so a failure shows it.
        Assert.All(
            report[..second], static line => Assert.True(line.Length == 0 || line.StartsWith("OK: ") || line[0] is '+' or '=', line));
        Assert.Contains("OK: [VenueStoreRequest] More than one upgrade milestone", report);
        Assert.StartsWith("ERROR: ", report[second + 2]);
        Assert.Contains("Server call [game/init] failed responseCode=-1", report[second + 2]);

        Run.Press(Key.Escape);
        Run.AwaitScene("Main");
    }

    [Fact]
    public void Single_calls_show_their_answers_also_in_the_binary_forms()
    {
        Open("Calls", "TestServerCalls");
        foreach (var (button, answer) in new[]
        {
            ("Init", "staticDataUrl"), ("Init as protobuf", "kProto: 2026-06-08 09:0"),
            ("Init as flatbuffer", "kFlat: 2026-06-08 09:0"), ("Login", "overrides"), ("Level init", "winConditions"),
            ("Level start", "levelInstanceId"), ("Quest current", "quest"),
        })
        {
            Run.Tap(button);
            AwaitText(answer);
        }
    }

    [Fact]
    public void Each_mistake_with_entities_is_logged_once_and_the_scene_runs_on()
    {
        Open("Errors", "TestErrors");
        // Shows that opening the scene logs nothing, so the errors counted below come from the
        // taps alone.
        Assert.Empty(TakeErrors());
        foreach (var (button, message) in new[]
        {
            ("Lacks component", "Quantity"), ("Has component", "Testing EntityAlreadyHasComponent."),
            ("Is retained", "cannot retain"),
        })
        {
            Run.Tap(button);
            // Leaves a second for the mistake to be reported again in other words, which
            // Assert.Single would then catch.
            Run.Wait(1);
            Assert.Contains(message, Assert.Single(TakeErrors()));
        }
        Run.Tap("Log errors");
        Run.Wait(3);
        // Two of the seven errors are equal.
        Assert.Equal(6, TakeErrors().Length);
        Run.Press(Key.Escape);
        Run.AwaitScene("TestMain");
    }

    [Fact]
    public void Taps_are_recorded_and_only_this_machine_gets_an_answer()
    {
        Options = Options with { HasDiagnostics = true };
        // Holds port 8080 during the start, which must succeed all the same. The block frees the
        // port before the game is told to answer on it.
        using (var other = new TcpListener(IPAddress.Loopback, 8080))
        {
            other.Start();
            Run.StartInTown();
        }
        Run.Press(Key.F11);
        Run.Tap("Answer on port 8080");
        Run.Press(Key.F11);
        using var web = new HttpClient();
        using var answer = Ask("127.0.0.1");
        Assert.Equal((HttpStatusCode.OK, 0), (answer.StatusCode, answer.Content.Headers.ContentLength));
        // Null when the machine has no IPv4 address besides loopback; the check from outside is
        // then skipped.
        var outside = Array.Find(
            Dns.GetHostAddresses(Dns.GetHostName(), AddressFamily.InterNetwork),
            static address => !IPAddress.IsLoopback(address));
        // Send does not throw for an error status, so this exception means that no HTTP answer
        // came at all.
        if (outside is not null)
            Assert.Throws<HttpRequestException>(() => Ask($"{outside}"));

        foreach (var script in new[] { "taps_1.py", "taps_2.py" })
        {
            Run.Press(Key.F11);
            Run.Tap("Record taps");
            Run.Press(Key.F11);
            Run.Tap("icon-gear");
            Run.AwaitScene("SettingsMenu");
            Run.Tap("icon-close");
            Run.AwaitScene("Map");
            Run.Tap("icon-gear");
            Run.AwaitScene("SettingsMenu");
            // Leaving by key instead of by tap adds no line, so the two visits to the settings
            // give three recorded taps, not four.
            Run.Press(Key.Escape);
            Run.AwaitScene("Map");
            Run.Press(Key.F11);
            Run.Tap("Record taps");
            Run.Press(Key.F11);
            var lines = File.ReadAllLines(Path.Combine(Tools, "taps", script));
            Assert.Equal("WaitForDiagnosticsServer()", lines[4]);
            // The piece after the first quote is the name: Tap("icon-gear", delay = 0.52); yields
            // icon-gear.
            Assert.Equal(
                ["icon-gear", "icon-close", "icon-gear"], lines[5..].Select(static line => line.Split('"')[1]));
            Assert.All(lines[5..], static line => Assert.Matches(@"^Tap\("".+"", delay = \d+\.\d\d\);$", line));
        }

        HttpResponseMessage Ask(string host) =>
            web.Send(new HttpRequestMessage(System.Net.Http.HttpMethod.Get, $"http://{host}:8080/any"));
    }

    [Fact]
    public void A_sheet_of_tutorials_becomes_a_file_for_each_line()
    {
        Open("Tutorials and placements", "TestContent");
        Assert.Contains(Run.Texts(), static text => text.Contains("34 ") || text.Contains("vve_coming_soon_modal"));
        Run.Tap("Convert");
        Run.Wait(0.2);
        // The message of success arrives among the errors, and it must be the only one.
        Assert.Equal(["Completed Creating all files"], TakeErrors());
        // GetFiles promises no order, and files[1] below relies on it.
        var files = Directory.GetFiles(Path.Combine(Tools, "tutorials")).Order().ToArray();
        Assert.Equal(["tutorial_1_2_3.json", "tutorial_1_2_4.json"], files.Select(Path.GetFileName));
        var steps = (string)Json.ParseObject(File.ReadAllText(files[1]))!["steps"]!;
        Assert.Contains("title=\"A soup alone\" supplyId=\"102\"", steps);
        Assert.EndsWith("serveToCharacterId1=\"26\" ", steps);
    }

    [Fact]
    public void A_level_that_nobody_played_has_its_outro()
    {
        Open("Outro", "TestOutro");
        Run.Tap("Let boosts come in");
        Run.Await("icon-shoe");
        Run.Await("icon-heart");
        Run.Tap("Show the outro");
        Run.AwaitScene("LevelOutro");
        Run.Await("Stars/Tap to continue");
        Assert.Contains(Run.Texts(), static text => text.Contains("50/65"));
        // The number of taps needed is left open. Where the button can't be tapped, a tap at half
        // the safe area's size moves things on; after 100 rounds the wait for Map decides.
        for (var taps = 0; taps < 100 && Run.TopScene != "Map"; taps++)
        {
            if (!Run.TryTap("Way on/Continue"))
                Run.Tap(Run.Host.Display.SafeArea.Size / 2);
            Run.Wait(0.3);
        }
        Run.AwaitScene("Map");
    }

    [Fact]
    public void A_figure_walks_to_the_pointer_on_a_curved_floor()
    {
        Open("Walk", "TestWalk");
        var walker = Run.Await("Walker").Transform;
        // Read before the press, as a fixed point to compare with; the walker's place is read only
        // after the walk.
        var target = Run.PlaceOf(Run.FindAll("Dot")[^1]);
        Run.Do($"press {target.X} {target.Y}", "wait 0.1", "release", "wait 4");
        // Being off by 12 both ways is a distance of about 17 and passes; 16 and 12 make exactly
        // 20 and fail.
        Assert.True(System.Numerics.Vector2.Distance(Run.PlaceOf(walker.SceneObject), target) < 20);
        Run.Press(Key.Escape);
        Run.AwaitScene("TestMain");
        Run.Tap("Speed");
        Run.AwaitScene("TestSpeed");
        Run.Tap("Create Game");
    }

    /// <summary>
    /// The title is the button's text in the list, while the scene is the name awaited after the
    /// tap; the two often differ.
    /// </summary>
    private void Open(string title, string scene)
    {
        Run.StartInTown();
        Run.Press(Key.F12);
        Run.AwaitScene("Cheats");
        Run.Tap("Services");
        Run.Tap("All test scenes");
        Run.AwaitScene("TestMain");
        Run.Tap(title);
        Run.AwaitScene(scene);
    }

    /// <summary>
    /// Part of any shown text is enough, and a text already on screen ends the wait at once.
    /// </summary>
    private void AwaitText(string text, double seconds = 30) =>
        Run.Until(() => Run.Texts().Exists(shown => shown.Contains(text)), seconds, text);

    /// <summary>
    /// The tap comes first so that the keys reach the field; one Backspace is sent before the new
    /// text.
    /// </summary>
    private void Type(string field, string text)
    {
        Run.Tap(field);
        Run.Do("key Backspace", $"type {text}");
    }
}
