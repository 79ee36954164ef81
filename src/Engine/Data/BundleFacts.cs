namespace Marrowick.Engine;

/// <summary>The entry of one bundle in the <see cref="BundleManifest"/>.</summary>
internal sealed class BundleFacts
{
    public string Name = "";
    public string Hash = "";
    public string[] Dependencies = [];
}
