/*
 * Hands addresses to the host's browser and checks the page it noted: a web address comes back
 * normalised, while a file, a custom scheme, a command line option or a bare scheme leaves null.
 */
namespace Marrowick.Engine.Tests;

public class BrowserTests : EngineTest
{
    [Theory]
    [InlineData("https://marrowick.example/help?q=a b", "https://marrowick.example/help?q=a%20b")]
    [InlineData("HTTP://marrowick.example", "http://marrowick.example/")]
    [InlineData("file:///etc/passwd", null)]
    [InlineData("marrowick://map", null)]
    [InlineData("--version", null)]
    [InlineData("https://", null)]
    [InlineData("", null)]
    public void Only_pages_of_the_web_are_opened(string address, string? page)
    {
        Assert.False(Host.Browser.Open(address));
        Assert.Equal(page, Host.Browser.LastPage?.AbsoluteUri);
    }
}
