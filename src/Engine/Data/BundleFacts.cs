namespace Marrowick.Engine;

/// <summary>Entry of a bundle in the <see cref="BundleManifest"/>.</summary>
internal sealed class BundleFacts
{
    public string Name = "";
    public string Hash = "";
    public string[] Dependencies = [];
}
