/*
 * Rewrites an asset path that still names a bundle the asset has left. The AssetPath constructor
 * calls TryForward on each path it builds, so callers can keep using the old bundle name.
 */
namespace Marrowick.Game;

/// <summary>Redirects references to assets that were moved to another bundle.</summary>
/// <param name="newNamePrefix">Null when the assets have kept their names.</param>
public readonly record struct AssetBundleForwarder(
    string namePrefix, string oldBundle, string newBundle, string? newNamePrefix = null)
{
    public static AssetBundleForwarder[] Forwarders { get; } =
    [
        new("mystery_boost", "bundle_icons", "bundle_icons_boxes"),
        new("icon_mystery_box_0", "bundle_icons", "bundle_icons_boxes"),
    ];

    public static void TryForward(ref AssetPath path)
    {
        if (!path.IsValid)
            return;
        foreach (var forwarder in Forwarders)
        {
            if (path.bundle == forwarder.oldBundle
                && path.name!.StartsWith(forwarder.namePrefix, StringComparison.Ordinal))
            {
                // The first match wins. For example, icon_mystery_box_01 in bundle_icons moves to
                // bundle_icons_boxes and keeps its name, because newNamePrefix is null.
                path.bundle = forwarder.newBundle;
                // Replace throws on an empty search string, hence the length check.
                if (forwarder is { newNamePrefix: { } prefix, namePrefix.Length: > 0 })
                    path.name = path.name.Replace(forwarder.namePrefix, prefix);
                return;
            }
        }
    }
}
