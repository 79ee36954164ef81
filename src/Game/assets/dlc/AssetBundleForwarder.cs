namespace Marrowick.Game;

/// <summary>Leads references to assets that have moved to another bundle since they were authored.</summary>
public readonly record struct AssetBundleForwarder(string namePrefix, string oldBundle, string newBundle)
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
                path.bundle = forwarder.newBundle;
                return;
            }
        }
    }
}
