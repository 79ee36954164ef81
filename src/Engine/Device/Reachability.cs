namespace Marrowick.Engine;

/// <summary>Types of network connection.</summary>
public enum Reachability
{
    None,

    /// <summary>A mobile network only, which may cost money.</summary>
    Carrier,

    Local,
}
