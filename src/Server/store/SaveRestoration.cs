namespace Marrowick.Server;

/// <summary>Tells that the save was unreadable and has been replaced.</summary>
/// <param name="CopiedAt">Creation time of the copy used, in Unix milliseconds. Null if there was none.</param>
internal sealed record SaveRestoration(long? CopiedAt);
