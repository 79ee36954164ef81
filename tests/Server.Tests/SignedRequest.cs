namespace Marrowick.Server.Tests;

/// <summary>Signed call that can be sent repeatedly.</summary>
internal sealed record SignedRequest(string Path, byte[] Body, string Signature);
