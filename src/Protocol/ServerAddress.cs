namespace Marrowick.Protocol;

/// <summary>Where the game believes its server to be. What really listens there is settled at each start.</summary>
public static class ServerAddress
{
    /// <summary>Names ending like this never leave the machine.</summary>
    public const string Host = "marrowick.localhost";

    /// <summary>Every path of the game's calls lies below it. The player's id is kept under this very text.</summary>
    public const string Api = $"http://{Host}/api";
}
