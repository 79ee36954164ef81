/*
 * Runs GameData.Check over the data files as they ship and over copies with one fault put in, and
 * expects that fault to be named. CheckCopy copies the folder, lets the test change the copy and
 * checks it; CheckBroken narrows the change to one replacement in one file. Expected errors are
 * announced before the check. A table that cannot even be put together throws instead of logging.
 * Two further tests look at the texts through the string manager and the font.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content.Tests;

/// <summary>Checks the data files. Errors in them are logged, which fails the test.</summary>
public sealed class GameDataTests : ContentTest
{
    private static readonly string s_Data = Path.Combine(AppContext.BaseDirectory, "data");

    /// <summary>
    /// The bundles and scenes that the data is checked against. Scenes are added only by the tests
    /// that need them, through AddShipped.
    /// </summary>
    private readonly ContentWriter m_Content = new();

    public GameDataTests()
    {
        // The data refers to assets by name, as the DropGum case below shows. An empty text is
        // enough to stand for each.
        foreach (var name in new[] { "FlyingCoin", "DropGem", "FlyingLantern" })
            m_Content.Bundle("bundle_common_ui").Add(name, new TextAsset(""));
    }

    /// <summary>
    /// The files as they ship must log nothing. The other tests build on this, since the fault they
    /// put in should be the only one.
    /// </summary>
    [Fact]
    public void Every_reference_and_every_text_is_sound() => Check(s_Data);

    /// <summary>Single quotes stand for double quotes.</summary>
    [Theory]
    [InlineData("diner/dishes.json", "[102]", "[199]", "dishes.json: stations 15, recipes 105, ingredients 1: supplies")]
    [InlineData("diner/dishes.json", "[102]", "[105]", "dishes.json: supplies 105: it is part of itself")]
    [InlineData("diner/dishes.json", "'from': [1, ", "'from': [1, 7", "levels 1: it waits for chapter 1, level 7")]
    [InlineData("venues.json", "'from': [0, 0]", "'from': [1, 2]", "")]
    [InlineData("money.json", "'refId': 2, 'quantity': 10", "'refId': 3, 'quantity': 10",
        "money.json: costs 1, components 1: currencies have no 3")]
    [InlineData("money.json", "DropGem", "DropGum", "money.json: currencies 2, assets 2: the bundle")]
    [InlineData("diner.json", "111, 112,", "111,", "dishes.json: supplies 112: it stands in no supplyIds")]
    [InlineData("diner.json", "[10, 13, 14, 16", "[10, 14, 16", "chapters 3, supplyIds 1: no station of the")]
    [InlineData("diner.json", "18, 19,", "18, 18, 19,", "chapters 3, stationIds 7: this stands there already")]
    [InlineData("town-hall.json", "'id': 3, 'locId", "'id': 2, 'locId", "mapItemSets 2: this number is taken")]
    [InlineData("venues.json", "'{stars 3}'", "1", "winConditions 3, target: this is no more than for the star")]
    [InlineData("diner.json", "'P'", "'X'", "0 guests here have the letter X")]
    [InlineData("milo.json", "'Speedy'", "'Spedy'", "milo.json: characters 2, type: the game knows no Spedy")]
    [InlineData("server.json", "'energy': ", "'energy': -", "server.json: server, newPlayer, energy: -")]
    [InlineData("server.json", "'currency', 'refId': 7, 'quantity': 1", "'reward', 'refId': 701, 'quantity': 1",
        "server.json: server, rewards 701: it is part of itself")]
    [InlineData("steps/tutorials.json", "'1,2,4'", "'1,2,14'", "tutorials 4006, triggerValue: there is no level 1,2,14")]
    [InlineData("town.json", "false }", "false, 'parentId': 1 }", "town.json: mapCategories 1: it is part of itself")]
    [InlineData("diner/dishes.json", "'time': 1500 }", "'time': 1500, 'destructionTimeInMilliseconds': 9000 }",
        "dishes.json: stations 15: there is no text VenueStore:SupplyStationUpgradeModal:StationDestructionTimeID_15")]
    [InlineData("pia.json", "'SundayBest'", "'SundayBset'", "skins 3006: there is no text CharacterSkinName_SundayBset")]
    public void What_makes_no_sense_is_named(string file, string right, string wrong, string expected) =>
        CheckBroken(file, right.Replace('\'', '"'), wrong.Replace('\'', '"'), expected);

    /// <summary>The game itself would use zeros, or stop.</summary>
    [Theory]
    [InlineData("milo.json", "'tipPercent'", "'tipPrecent'", ": it has no tipPercent")]
    [InlineData("venues.json", "'fullHouseDelay", "'fullHauseDelay", "fullHauseDelayMultiplier: nobody reads this")]
    [InlineData("server.json", "'quantity': 0", "'quantity': '0'", "inventory 3, quantity: a whole number belongs")]
    [InlineData("diner/dishes.json", "'Drink'", "'Dirnk'", "dishes.json: supplies 101, type: ")]
    [InlineData("constants.json", "'frenzyBoostDur", "'frenzyBostDur", "constants: it has no frenzyBoostDuration")]
    [InlineData("constants.json", "CatalogEnabled': true", "CatalogEnabled': 'no'", "constants, mapCatalogEnabled: ")]
    public void What_the_game_would_read_wrongly_is_named(string file, string right, string wrong, string expected) =>
        What_makes_no_sense_is_named(file, right, wrong, expected);

    /// <summary>A station whose name begins with that of an earlier one is never placed.</summary>
    [Theory]
    [InlineData("diner/dishes.json", "'pie'", "'pei'", "dishes.json: stations 14: no place in the scene Venue_1 takes its")]
    [InlineData("diner/dishes.json", "'pie'", "'bun_oven'", "dishes.json: stations 14: no place in the scene Venue_1")]
    [InlineData("diner.json", "table_4", "table_44", "layoutElements 4: the scene Venue_1 has no place table_44")]
    [InlineData("diner/dishes.json", "103 }]", "103 }, { 'supplyId': 105 }]", "recipes 103: nobody can fetch it in chapter 1")]
    public void What_has_no_place_in_the_venue_is_named(string file, string right, string wrong, string expected)
    {
        // Has to come before the check: the real scene supplies the places that the expected
        // messages speak of.
        AddShipped("Venue_1");

        What_makes_no_sense_is_named(file, right, wrong, expected);
    }

    /// <summary>
    /// Shortens the menu instead of the data, so the shipped files can be checked where they lie.
    /// </summary>
    [Fact]
    public void A_level_without_a_place_in_the_chapter_menu_is_named()
    {
        // Follows the scene as it is built: the first root schedules prefabs by frame, and the
        // first of those carries the scroller. A change to that structure makes this line fail.
        var menu = AddShipped(ScenePaths.kChapterMenu.name!)[0].GetComponent<OnUpdatePrefabInstantiator>()!
            .m_FrameScheduler.m_PrefabsScheduledByFrame[0]!.GetComponent<ChapterMenuScroller>()!;
        // With 14 places in each street, level 15 is the first without one.
        foreach (var street in menu.m_LevelSelectChapterNodePrefabs)
            street.m_MaxLevels = 14;

        ExpectErrors("levels 15: the chapter menu has places for 14");
        Check(s_Data);
    }

    /// <summary>
    /// The texts go to CheckBroken as they stand, without exchanging quotes. Where the replacement
    /// is empty, the line goes together with its line break, so the id is missing altogether and
    /// not merely without a text.
    /// </summary>
    [Theory]
    [InlineData("pause/texts/fr.txt", "PauseMenu:Title=Pause\n", "",
        "pause/texts/fr.txt: PauseMenu:Title: this text is missing")]
    [InlineData("levels/texts/de.txt", "Kapitel [1], Level [2]", "Kapitel [1]",
        "LevelFormat:ChapterLevel: its placeholders")]
    [InlineData("settings/texts/es.txt", "=Ajustes", "=Settings", "es.txt: SettingsMenu:Title: \"Settings\" is still")]
    [InlineData("messages/texts/awaited.txt", "AlreadyRunning:\n", "", ": this text is shown nowhere")]
    public void A_fault_in_a_text_is_named(string file, string right, string wrong, string expected) =>
        CheckBroken(file, right, wrong, expected);

    /// <summary>
    /// Adds a file in a new folder next to the shipped ones, using an id that is already taken
    /// there. Nothing has to be registered for the file to be read.
    /// </summary>
    [Theory]
    [InlineData("rows.json", "{ 'layouts': [{ 'id': 1, 'name': 'none', 'venueId': 1, 'layoutElements': [] }] }",
        "layouts 1: this number is taken in features/second/rows.json")]
    [InlineData("texts/en.txt", "PauseMenu:Title=Pause",
        "PauseMenu:Title: this id is in features/pause/texts/en.txt too")]
    public void A_row_or_text_that_two_files_have_is_named_with_both(string file, string content, string expected) =>
        CheckCopy(expected, copy =>
        {
            var path = Path.Combine(copy, "features", "second", file);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            // Only the rows need the exchange of quotes to become JSON; the text line contains
            // none.
            File.WriteAllText(path, content.Replace('\'', '"'));
        });

    /// <summary>
    /// No error is expected, so anything the check logs about the new venue fails the test.
    /// </summary>
    [Fact]
    public void A_further_venue_needs_only_files_of_its_own() => CheckCopy(expected: null, copy =>
    {
        // The rows depend on each other: the level uses layout 70, the chapter lists stations 750
        // and 751 and supply 701, and station 751 makes that supply. Layout, supply and stations
        // get venue 7 through "with". The characters 1 and 2 come from the shipped data.
        const string tables = """
            {
              "venues": { "each": "venue", "rows": [{
                "id": 7, "neighborhoodId": 1,
                "chapters": [{
                  "id": 2, "stationIds": [750, 751], "supplyIds": [701], "characterIds": [1, 2],
                  "levels": [{
                    "id": 1, "end": [60, "seconds"], "venueLayoutId": 70, "goal": "Coins", "stars": [9, 19, 29],
                    "delays": [7000, 5500], "parties": ["P", "S"]
                  }]
                }]
              }] },
              "layouts": { "each": "layout", "with": { "venueId": 7 }, "rows": [
                { "id": 70, "name": "one table", "layoutElements": [{ "name": "table_1" }] }
              ] },
              "supplies": {
                "each": "dish", "with": { "venueId": 7, "art": "kiosk", "store": ["kiosk", "store"] },
                "rows": [{ "id": 701, "name": "tea", "type": "Drink", "payouts": [6, 8, 10] }]
              },
              "stations": {
                "each": "station", "with": { "venueId": 7, "art": "kiosk", "store": ["kiosk", "store"] },
                "rows": [
                  { "id": 750, "name": "table" }, { "id": 751, "name": "tea", "recipes": [{ "supplyId": 701 }] }
                ]
              }
            }
            """;
        // One line for each text that the rows above call for, with the row's number in the id. A
        // new row in the tables needs its lines here too.
        const string texts = """
            venue:7:name=Kiosk 7
            venue:7:card=7
            venue:7:desc=7
            chapter:7:2:name=1
            chapter:7:2:desc=1
            supply:701:name=701
            supply:701:name:many=701
            station:750:name=750
            station:751:name=751
            """;
        Write("kiosk.json", tables);
        // Writes the same ids for each language, but a different name for the venue, since a text
        // left as in English can be reported, as the Settings case shows.
        foreach (var language in (string[])["de", "en", "es", "fr", "it"])
            Write($"texts/{language}.txt", texts.Replace("Kiosk", $"Kiosk {language}"));

        void Write(string file, string content)
        {
            var path = Path.Combine(copy, "venues", "kiosk", file);
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, content);
        }
    });

    /// <summary>
    /// The first case keeps the JSON valid: it puts in a payouts list with two entries and renames
    /// the old list to "was", so row 101 has 2 payouts and nothing else is broken. The last case
    /// drops a closing quote, so the fault can name only a line and not a row.
    /// </summary>
    [Theory]
    [InlineData("\"payouts\": [", "\"payouts\": [6, 8], \"was\": [", "dishes.json: .*payouts.* has 2 entries in row 101")]
    [InlineData("\"Drink\"", "null", "dishes.json: .*null.* row 101")]
    [InlineData("\"Drink\"", "\"Drink", "dishes.json, line \\d+: ")]
    public void A_table_that_cannot_be_put_together_is_named(string right, string wrong, string expected)
    {
        // The fault is thrown while the tables are put together, so no logged error is announced
        // and the message is examined below.
        var fault = Assert.Throws<InvalidDataException>(
            () => CheckBroken("diner/dishes.json", right, wrong, expected: null));
        Assert.Matches(expected, fault.Message);
    }

    [Fact]
    public void The_game_speaks_the_language_of_the_files_that_ship()
    {
        // Reads the texts from the server's content folder, not from the data folder that the
        // other tests use.
        var served = Path.Combine(AppContext.BaseDirectory, "content", "server", "texts", "fr.txt");
        LocalSaveManager.Instance.SelectedLanguage = "fr";
        // With reset, the strings are to come from this document and not from what was read
        // before.
        StringManager.Instance.ReadStringsFromKeyValueDoc(File.ReadAllText(served), reset: true);

        Assert.Equal("Jouer", StringManager.Instance.GetString("Landing:Play"));
        // The narrow no-break space before the exclamation mark must come through reading
        // unchanged.
        Assert.Equal("Bien essayé\u202F!", StringManager.Instance.GetString("Outro:NiceTry"));
        // GetString leaves the placeholder [1] in the text; filling it in is a separate step.
        Assert.Equal(
            "Sers vite pour remplir [1] fois la jauge à flamme",
            StringManager.Instance.GetString("DailyGoalDesc:TriggerBriskoMode"));
    }

    /// <summary>
    /// Covers both the built-in and the served texts in all their languages. The measured width is
    /// thrown away, since only the search for glyphs matters.
    /// </summary>
    [Fact]
    public void The_fonts_can_write_every_text()
    {
        var texts = new GameTexts(new ProjectFiles(s_Data));
        var block = new TextBlock { Font = Host.Bundles.BuiltIn.Load<Font>("Fonts/Text") };

        // A missing glyph logs an error.
        foreach (var text in texts.BuiltIn.Concat(texts.Served).SelectMany(language => language.All.Values))
            block.Measure(text);
    }

    private SceneObject[] AddShipped(string name)
    {
        var scene = Host.Bundles.FindScene(name)!;
        // The scene is prepared before it is built, and both happen before its roots are handed to
        // m_Content.
        scene.Prepare();
        // Collected into an array once, so the caller and m_Content hold the same objects. The
        // menu test depends on this when it changes the streets after the scene was added.
        SceneObject[] roots = [.. scene.Build()];
        m_Content.BuiltIn.AddScene(name, roots);
        return roots;
    }

    /// <param name="file">End of the file's path.</param>
    private void CheckBroken(string file, string right, string wrong, string? expected) => CheckCopy(expected, copy =>
    {
        // The slash in front makes the whole file name count, so that "milo.json" cannot match a
        // longer name with the same end. Single fails if no file or more than one fits.
        var broken = Path.Combine(copy, new ProjectFiles(copy).Find($"/{file}").Single());
        var content = File.ReadAllText(broken);
        // Fails at once when the shipped file no longer contains the passage. Otherwise the search
        // below would yield -1.
        Assert.Contains(right, content);
        // Only the first occurrence is replaced. For "[102]" and "[199]" the text up to the first
        // "[102]" stays, "[199]" follows, and the rest goes on 5 characters after that place.
        var place = content.IndexOf(right, StringComparison.Ordinal);
        File.WriteAllText(broken, content[..place] + wrong + content[(place + right.Length)..]);
    });

    private void CheckCopy(string? expected, Action<string> change)
    {
        // Null means that no error may be logged, or that the caller expects an exception.
        if (expected is not null)
            ExpectErrors(expected);
        var copy = Directory.CreateTempSubdirectory("marrowick-").FullName;
        try
        {
            // Works on a full copy, so the shipped files stay untouched for the other tests.
            foreach (var path in Directory.GetFiles(s_Data, "*", SearchOption.AllDirectories))
            {
                // Keeps the folders below the root, because paths such as
                // features/pause/texts/en.txt appear in the expected messages.
                var target = Path.Combine(copy, Path.GetRelativePath(s_Data, path));
                Directory.CreateDirectory(Path.GetDirectoryName(target)!);
                File.Copy(path, target);
            }
            // Runs after the copying is complete, so a change can replace a shipped file as well
            // as add a new one.
            change(copy);
            Check(copy);
        }
        finally
        {
            // Also reached when the change or the check throws, as it does for tables that cannot
            // be put together.
            Directory.Delete(copy, recursive: true);
        }
    }

    /// <summary>
    /// Reads the folder and makes the features anew on each call. Only m_Content is carried over
    /// from the test, so scenes have to be in it by now.
    /// </summary>
    private void Check(string folder) =>
        new GameData(new ProjectFiles(folder), FeatureContent.MakeAll()).Check(m_Content);
}
