namespace Marrowick.Server.Tests;

/// <summary>A call as it goes over the wire, so that it can go there again.</summary>
internal sealed record SignedRequest(string Path, byte[] Body, string Signature);
