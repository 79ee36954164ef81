namespace Marrowick.Server;

/// <summary>The saved game could not be read, and something else has taken its place.</summary>
/// <param name="CopiedAt">When the copy was made that did, in Unix milliseconds. Null: there was none.</param>
internal sealed record SaveRestoration(long? CopiedAt);
