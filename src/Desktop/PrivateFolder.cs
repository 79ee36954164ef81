namespace Marrowick.Desktop;

/// <summary>Keeps other users of the machine from reading what gives access to a player's town.</summary>
internal static class PrivateFolder
{
    private const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;

    /// <summary>Does nothing where it is not possible, such as on some removable drives.</summary>
    public static void Create(string folder)
    {
        // On Windows, other users cannot read the folder anyway.
        if (OperatingSystem.IsWindows())
            return;
        try
        {
            Directory.CreateDirectory(folder, OwnerOnly);
            File.SetUnixFileMode(folder, OwnerOnly);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // If the folder cannot be used at all, the server tells the player.
        }
    }
}
