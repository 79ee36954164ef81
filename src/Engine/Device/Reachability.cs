namespace Marrowick.Engine;

/// <summary>Which kind of network the game can reach a server through.</summary>
public enum Reachability
{
    None,

    /// <summary>Only through a mobile network, which may cost the player money.</summary>
    Carrier,

    Local,
}
