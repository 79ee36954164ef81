namespace Marrowick.Game;

/// <summary>Brings the configuration from the server, and before it what it needs: a login and the texts.</summary>
public sealed class StaticConfigHttpController : ASingleton<StaticConfigHttpController>
{
    /// <summary>The texts of the player's language have arrived.</summary>
    public event Action? OnLocalizationRequestComplete;
}
