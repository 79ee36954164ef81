namespace Marrowick.Engine;

/// <summary>Shows pages of the web outside of the game.</summary>
public sealed class Browser
{
    private const int LongestAddress = 2000;

    private readonly IWindow? m_Window;

    internal Browser(IWindow? window) => m_Window = window;

    /// <summary>The page that was asked for last, whether there is a browser or not.</summary>
    public Uri? LastPage { get; private set; }

    /// <summary>Only addresses that begin with http or https: others could start any program.</summary>
    /// <returns>Whether the desktop has taken it.</returns>
    public bool Open(string address)
    {
        if (address.Length > LongestAddress || !Uri.TryCreate(address, UriKind.Absolute, out var page)
            || page.Scheme != Uri.UriSchemeHttp && page.Scheme != Uri.UriSchemeHttps || page.Host.Length == 0)
        {
            Log.Warning("An address that is none of a web page was not opened.");
            return false;
        }
        LastPage = page;
        return m_Window is not null && m_Window.OpenPage(page);
    }
}
