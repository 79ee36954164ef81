/*
 * Tests which files the server hands out for download, and how the trial named "downloads" changes
 * what the game is told and how fast bundles are sent. Options take effect when a server opens, so
 * the tests set them first and then restart or reopen.
 */
using System.Net;

namespace Marrowick.Server.Tests;

public sealed class DownloadTests : ServerTest
{
    private static readonly string s_Content = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>
    /// The names that are refused include a file outside the bundles, reached with dots and slashes
    /// in encoded form, and a bundle's name with a slash added.
    /// </summary>
    [Theory]
    [InlineData("bundle_credits_ui_scene", HttpStatusCode.OK)]
    [InlineData("bundle_town", HttpStatusCode.OK)]
    [InlineData("builtin", HttpStatusCode.NotFound)]
    [InlineData("AssetBundles", HttpStatusCode.NotFound)]
    [InlineData("", HttpStatusCode.NotFound)]
    [InlineData("bundle_town/", HttpStatusCode.NotFound)]
    [InlineData("%2e%2e/rules.json", HttpStatusCode.NotFound)]
    [InlineData("..%2Frules.json", HttpStatusCode.NotFound)]
    [InlineData("%2Fetc%2Fpasswd", HttpStatusCode.NotFound)]
    public async Task Only_the_bundles_of_the_game_are_handed_out(string name, HttpStatusCode status)
    {
        var client = Connect();
        // The path is signed with an empty body, so the message is turned into a GET without
        // content to match.
        var request = client.Sign($"game/assets/{name}", "");
        Assert.Equal(status, (await client.Send(request, static message =>
        {
            (message.Method, message.Content) = (HttpMethod.Get, null);
        })).Status);
        // A download leaves the log empty, while a refusal writes exactly one line.
        Assert.Equal(status == HttpStatusCode.OK ? 0 : 1, Log.Lines.Length);
    }

    /// <summary>
    /// The number after the equals sign counts thousands of bytes per second: 20 gives 20,000.
    /// Without a number 500,000 applies, and without the trial there is no limit.
    /// </summary>
    [Theory]
    [InlineData(null, null, null)]
    [InlineData("downloads", "LandingAssetRequirements", 500_000)]
    [InlineData("downloads=20", "LandingAssetRequirements", 20_000)]
    public async Task In_its_trial_the_game_fetches_all_but_its_first_screen(string? name, string? shipped, int? speed)
    {
        Options = Options with { Trial = name };
        Restart();
        var answer = await Connect().Ask("game/init", new { Language = "en" });
        Assert.Equal(shipped, (string?)answer["shippedAssets"]);
        var trial = Trial.Find(Options);
        Assert.Equal(speed, new Downloads(Path.Combine(s_Content, "server"), trial).BytesPerSecond);
    }

    /// <summary>
    /// A bad speed must surface when the server opens, not at the first download.
    /// </summary>
    [Theory]
    [InlineData("downloads=fast")]
    [InlineData("downloads=0")]
    public void A_speed_that_is_none_is_refused_at_the_start(string trial)
    {
        Server.Dispose();
        Options = Options with { Trial = trial };
        Assert.Throws<ArgumentException>(Open);
    }
}
