namespace Marrowick.Server;

/// <summary>Thrown when another server already uses the save folder.</summary>
public sealed class FolderInUseException(string folder, Exception cause)
    : IOException($"The game is running already: another one uses the files in {folder}.", cause);
