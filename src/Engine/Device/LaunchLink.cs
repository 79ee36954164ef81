namespace Marrowick.Engine;

/// <summary>
/// The link by which the player came: the game was started with it, or another start has handed it over since.
/// </summary>
public sealed class LaunchLink
{
    /// <summary>Characters.</summary>
    public const int Longest = 2000;

    private string? m_Waiting;
    private volatile bool m_HasArrived;
    private bool m_IsUntold;

    /// <summary>
    /// One was handed over while the game ran. Raised at the start of a frame; while the player is away, of that in
    /// which he is back.
    /// </summary>
    public event Action? Arrived;

    /// <summary>Gives it once; then null until there is another.</summary>
    public string? Take() => Interlocked.Exchange(ref m_Waiting, null);

    /// <summary>A link to begin with.</summary>
    public void Put(string link)
    {
        if (IsSound(link))
            Interlocked.Exchange(ref m_Waiting, link);
        else
            Log.Warning("A link is too long or malformed, and is passed over.");
    }

    /// <summary>A link for the running game, whose window comes to the front. From any thread.</summary>
    public void HandOver(string link)
    {
        Put(link);
        m_HasArrived = true;
    }

    /// <summary>Whether it can be a link at all; what it leads to is not looked at.</summary>
    public static bool IsSound(string link) => link.Length is > 0 and <= Longest && !link.Any(char.IsControl);

    /// <summary>Also while the player is away.</summary>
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
