namespace Marrowick.Game;

/// <summary>What players have agreed to. Nothing about them leaves this machine, so they are asked nothing.</summary>
[Unbuilt("modules")]
public sealed class VeskaCentralServicesManager : ASingleton<VeskaCentralServicesManager>
{
    /// <param name="placement">Where in the game it would be shown.</param>
    public void ShowConsentFlow(string placement) { }
}
