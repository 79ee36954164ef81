namespace Marrowick.Game;

/// <summary>Holds the modules through which the game talks to outside services.</summary>
public sealed class VudUDI : ASingleton<VudUDI>
{
    public IMarketing VeskaMarketing { get; } = new LocalMarketing();
}
