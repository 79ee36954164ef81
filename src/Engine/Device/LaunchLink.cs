namespace Marrowick.Engine;

/// <summary>
/// The link with which the game was started, or which another start of the program has passed on since.
/// </summary>
public sealed class LaunchLink
{
    /// <summary>In characters.</summary>
    public const int Longest = 2000;

    private string? m_Waiting;
    private volatile bool m_HasArrived;
    private bool m_IsUntold;

    /// <summary>
    /// Raised when a link arrives while the game is running, at the start of a frame. Delayed until the game is in the
    /// foreground.
    /// </summary>
    public event Action? Arrived;

    /// <summary>Returns the link once; then null until another one arrives.</summary>
    public string? Take() => Interlocked.Exchange(ref m_Waiting, null);

    /// <summary>Sets a link without raising the event.</summary>
    public void Put(string link)
    {
        if (IsSound(link))
            Interlocked.Exchange(ref m_Waiting, link);
        else
            Log.Warning("A link is too long or malformed, and is passed over.");
    }

    /// <summary>
    /// Passes a link to the running game, and brings its window to the front. Can be called from any thread.
    /// </summary>
    /// <param name="link">Empty for none.</param>
    public void HandOver(string link)
    {
        if (link != "")
            Put(link);
        m_HasArrived = true;
    }

    /// <summary>Checks length and characters only, not the target.</summary>
    public static bool IsSound(string link) => link.Length is > 0 and <= Longest && !link.Any(char.IsControl);

    /// <summary>Brings the window to the front, even while no frames are running.</summary>
    internal void CallPlayer(IWindow? window)
    {
        if (!m_HasArrived)
            return;
        m_HasArrived = false;
        m_IsUntold = true;
        window?.ComeToFront();
    }

    internal void Tell()
    {
        if (!m_IsUntold)
            return;
        m_IsUntold = false;
        Guard.Raise(Arrived);
    }
}
