namespace Marrowick.Protocol;

/// <summary>Address under which the game looks for its server. Each start maps it to the real one.</summary>
public static class ServerAddress
{
    /// <summary>Names that end in ".localhost" never leave the machine.</summary>
    public const string Host = "marrowick.localhost";

    /// <summary>
    /// Prefix of all request paths. Also the key under which the player's id is stored, so do not change it.
    /// </summary>
    public const string Api = $"http://{Host}/api";
}
