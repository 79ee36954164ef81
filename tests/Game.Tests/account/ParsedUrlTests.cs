/*
 * Checks which addresses count as links into the game and how a link is split into path components
 * and parameters. The expected values are packed into strings: "|" stands between path components
 * and a space between key=value pairs.
 */
namespace Marrowick.Game.Tests;

public sealed class ParsedUrlTests
{
    /// <summary>
    /// Values stay percent-encoded, as A%20B shows. A separator in first position does not
    /// separate: "?x=1" right after the scheme is a path, and "=v" is a key with an empty value,
    /// printed as "=v=".
    /// </summary>
    [Theory]
    [InlineData("marrowick://store?venue=3&scrollTo=coins", "store", "venue=3 scrollTo=coins")]
    [InlineData("com.veska.marrowick://todolist?tab=events", "todolist", "tab=events")]
    [InlineData("https://links.marrowick.localhost/store?venue=2", "store", "venue=2")]
    [InlineData("https://links.marrowick.localhost", "", "")]
    [InlineData("play?venue=1", "play", "venue=1")]
    [InlineData("://map", "map", "")]
    [InlineData("marrowick://", "", "")]
    [InlineData("marrowick://map?", "map", "=")]
    [InlineData("marrowick://?x=1", "?x=1", "")]
    [InlineData("marrowick://logevent/level_won?x=A%20B&flag", "logevent|level_won", "x=A%20B flag=")]
    [InlineData("marrowick://a?k==v&=v", "a", "k==v =v=")]
    public void A_link_names_a_path_and_parameters(string link, string path, string parameters)
    {
        var parsed = new DeepLinkManager.ParsedUrl(link);

        Assert.True(parsed.IsValid);
        Assert.Equal(path, string.Join('|', path.Split('|').Select((_, index) => parsed.GetPathComponent(index))));
        // One index past the last component gives an empty string and no exception.
        Assert.Equal("", parsed.GetPathComponent(path.Split('|').Length));
        Assert.Equal(parameters, string.Join(' ', parsed.GetParameters().Select(pair => $"{pair.Key}={pair.Value}")));
    }

    /// <summary>
    /// In order: a scheme in capitals, a foreign host, the game's host within a path, and the
    /// game's host as the start of a longer one.
    /// </summary>
    [Theory]
    [InlineData("MARROWICK://map")]
    [InlineData("https://example.org/help")]
    [InlineData("https://example.org/links.marrowick.localhost/map")]
    [InlineData("https://links.marrowick.localhost.example.org/map")]
    public void Other_addresses_are_no_links_into_the_game(string address) =>
        Assert.False(DeepLinkManager.GetIsValidUrl(address));
}
