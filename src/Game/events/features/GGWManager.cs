namespace Marrowick.Game;

/// <summary>Keeps the prize wheels.</summary>
[Unbuilt("events")]
public sealed class GGWManager : ASingleton<GGWManager>
{
    /// <summary>Another player may log in.</summary>
    public void Reset() { }
}
