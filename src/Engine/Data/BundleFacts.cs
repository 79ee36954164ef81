/*
 * One bundle's record in the manifest, which BundleManifest searches by name.
 */
namespace Marrowick.Engine;

internal sealed class BundleFacts
{
    public string Name = "";
    public string Hash = "";
    public string[] Dependencies = [];
}
