namespace Marrowick.Server;

/// <summary>There is one server for a folder, or two would write over each other.</summary>
public sealed class FolderInUseException(string folder, Exception cause)
    : IOException($"Another game is running with the files in {folder}", cause);
