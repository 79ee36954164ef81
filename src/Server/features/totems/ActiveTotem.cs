namespace Marrowick.Server;

/// <param name="Expires">Unix milliseconds.</param>
internal sealed record ActiveTotem(string Type, long Expires);
