using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content.Tests;

/// <summary>Checks the plain data files. Any fault that is found is a logged error, and that fails a test.</summary>
public sealed class GameDataTests : ContentTest
{
    private static readonly string s_Data = Path.Combine(AppContext.BaseDirectory, "data");

    [Fact]
    public void Every_reference_and_every_text_is_sound() => Check(s_Data);

    [Theory]
    [InlineData(
        "configuration/dishes.json", "[102]", "[112]", "dishes.json: stations 15, recipes 5, ingredients 1: supplies")]
    [InlineData("configuration/dishes.json", "[1, 8]", "[1, 18]", "dishes.json: stations 15, levels 1: it waits for")]
    [InlineData(
        "configuration/money.json", "\"refId\": 2", "\"refId\": 3", "money.json: costs 1, components 1: currencies")]
    [InlineData("configuration/money.json", "DropGem", "DropGum", "money.json: currencies 2, assets 2: the bundle")]
    [InlineData("configuration/diner.json", "102, 103,", "102,", "dishes.json: supplies 103: no supplyIds")]
    [InlineData(
        "configuration/diner.json", "\"id\": 10, \"end\"", "\"id\": 9, \"end\"", "levels 9: this number is taken")]
    [InlineData("configuration/diner.json", "\"P2\", \"GG2\"", "\"X2\"", "levels 10, server, parties 6: no guest")]
    [InlineData("configuration/constants.json", "\"frenzyBoostDuration\": 8,", "", "value 'frenzyBoostDuration'")]
    [InlineData(
        "texts/fr/game.txt", "PauseMenu:Title=Pause\n", "", "fr/game.txt: PauseMenu:Title: this text is missing")]
    [InlineData(
        "texts/de/game.txt", "Kapitel [1], Level [2]", "Kapitel [1]", "LevelFormat:ChapterLevel: its placeholders")]
    [InlineData("texts/es/game.txt", "=Ajustes", "=Settings", "es/game.txt: SettingsMenu:Title: \"Settings\" is still")]
    [InlineData(
        "texts/awaited.txt", "RewardsModal:\n", "", "en/game.txt: RewardsModal:Title: this text is shown nowhere")]
    public void A_fault_is_named_with_its_file_and_entry(string file, string right, string wrong, string expected)
    {
        ExpectError(expected);
        CheckBroken(file, right, wrong);
    }

    [Fact]
    public void A_row_that_leaves_out_what_its_table_wants_is_named()
    {
        var fault = Assert.Throws<InvalidDataException>(
            () => CheckBroken("configuration/dishes.json", "[8, 10, 13]", "[8, 10]"));
        Assert.Matches("dishes.json: .*{payouts 3}.*\"id\":102", fault.Message);
    }

    [Fact]
    public void The_game_speaks_the_language_of_the_files_that_ship()
    {
        var served = Path.Combine(AppContext.BaseDirectory, "content", "server", "texts", "fr.txt");
        LocalSaveManager.Instance.SelectedLanguage = "fr";
        StringManager.Instance.ReadStringsFromKeyValueDoc(File.ReadAllText(served), reset: true);

        Assert.Equal("Jouer", StringManager.Instance.GetString("Landing:Play"));
        Assert.Equal("Presque\u202F!", StringManager.Instance.GetString("Outro:NiceTry"));
    }

    [Fact]
    public void The_fonts_can_write_every_text()
    {
        var texts = new GameTexts(Path.Combine(s_Data, "texts"));
        var block = new TextBlock { Font = Host.Bundles.BuiltIn.Load<Font>("Fonts/Text") };

        // A letter that is missing is logged.
        foreach (var text in texts.BuiltIn.Concat(texts.Served).SelectMany(file => file.Texts.Values))
            block.Measure(text);
    }

    private static void CheckBroken(string file, string right, string wrong)
    {
        var copy = Directory.CreateTempSubdirectory("marrowick-").FullName;
        try
        {
            foreach (var path in Directory.GetFiles(s_Data, "*", SearchOption.AllDirectories))
            {
                var target = Path.Combine(copy, Path.GetRelativePath(s_Data, path));
                Directory.CreateDirectory(Path.GetDirectoryName(target)!);
                File.Copy(path, target);
            }
            var broken = Path.Combine(copy, file);
            var content = File.ReadAllText(broken);
            Assert.Contains(right, content);
            File.WriteAllText(broken, content.Replace(right, wrong));
            Check(copy);
        }
        finally
        {
            Directory.Delete(copy, recursive: true);
        }
    }

    private static void Check(string folder)
    {
        var content = new ContentWriter();
        foreach (var name in new[] { "FlyingCoin", "DropGem" })
            content.Bundle("bundle_common_ui").Add(name, new TextAsset(""));
        new GameData(folder).Check(content);
    }
}
