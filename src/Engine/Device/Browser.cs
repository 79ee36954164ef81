namespace Marrowick.Engine;

/// <summary>Opens web pages in the system's browser.</summary>
public sealed class Browser
{
    private const int LongestAddress = 2000;

    private readonly IWindow? m_Window;

    internal Browser(IWindow? window) => m_Window = window;

    /// <summary>The last requested page, even if there is no browser.</summary>
    public Uri? LastPage { get; private set; }

    /// <summary>Opens an address. Accepts only http and https, since other schemes could start any program.</summary>
    /// <returns>True when the desktop has accepted it.</returns>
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
