namespace Marrowick.Server;

/// <summary>There is one server for a folder, or two would write over each other.</summary>
public sealed class FolderInUseException(string folder, Exception cause)
    : IOException($"The game is running already: another one uses the files in {folder}.", cause);
