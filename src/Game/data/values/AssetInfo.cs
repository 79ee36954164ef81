/*
 * Describes an asset by bundle, atlas and name, along with tags that say what it is for. The
 * constructors lead to one that passes bundle and name through AssetPath and replaces null texts
 * with empty ones. Fields are read-only, so Rename and AppendSuffixIf return another object for
 * another name. ParseImpl also splits an atlas off the name.
 */
namespace Marrowick.Game;

/// <summary>Reference of a record to an asset in a bundle, with tags for its purpose.</summary>
public sealed class AssetInfo
{
    public static readonly Func<DictParser, AssetInfo> Parse = ParseImpl;

    public readonly int assetId;
    public readonly string bundle;

    /// <summary>Empty for an asset without atlas.</summary>
    public readonly string atlas;
    public readonly string name;

    /// <summary>Comma-separated: "icon,large".</summary>
    public readonly string assetTypeTags;
    /// <summary>
    /// "icon,large" gives two entries. Empty tags give one empty entry, not an empty array, so its
    /// length does not tell whether there are tags.
    /// </summary>
    public readonly string[] assetTypeTagsList;
    public readonly string data;

    public AssetInfo(
        int assetId, string? bundle, string? atlas, string? name, string? assetTypeTags, string data)
    {
        // The path resolves assets that have moved to another bundle.
        var path = new AssetPath(bundle, name);
        // Id 0 is what the shorter constructors pass when no id is given.
        this.assetId = assetId;
        this.bundle = path.bundle ?? "";
        this.atlas = atlas ?? "";
        this.name = path.name ?? "";
        this.assetTypeTags = assetTypeTags ?? "";
        assetTypeTagsList = this.assetTypeTags.Split(',');
        this.data = data;
    }

    public AssetInfo(int assetId, string bundle, string name, string assetTypeTags)
        : this(assetId, bundle, "", name, assetTypeTags, "") { }

    public AssetInfo(string bundle, string atlas, string name) : this(0, bundle, atlas, name, "", "") { }

    public AssetInfo(string bundle, string name) : this(bundle, "", name) { }

    public AssetInfo() : this("", "") { }

    public AssetPath Path => new(bundle, name);

    public string PathString => Path.ToString();

    public static bool IsValid(AssetInfo? assetInfo) => assetInfo is not null && assetInfo.Path.IsValid;

    /// <summary>
    /// Goes through the constructor, so the new name is resolved to a bundle again; id, atlas, tags
    /// and data are kept.
    /// </summary>
    public static AssetInfo Rename(AssetInfo asset, string newAssetName) =>
        new(asset.assetId, asset.bundle, asset.atlas, newAssetName, asset.assetTypeTags, asset.data);

    /// <summary>Returns the asset with the suffix, unless only the one without it passes the test.</summary>
    public static AssetInfo? AppendSuffixIf(
        AssetInfo? assetInfo, string assetNameSuffix, Func<AssetPath, bool> pathPredicate)
    {
        if (assetInfo is null)
            return null;
        var candidate = assetInfo.name + assetNameSuffix;
        // If neither name passes the test, the result still has the suffix. For "hat" and "_big",
        // "hat" comes back just when "hat_big" fails and "hat" passes.
        return !pathPredicate(new AssetPath(assetInfo.bundle, candidate)) && pathPredicate(assetInfo.Path)
            ? assetInfo
            : Rename(assetInfo, candidate);
    }

    /// <summary>
    /// Returns the picture of the loot box for the package's reward, from the asset tag "pig," with a quality.
    /// </summary>
    public static AssetInfo? GetAssetInfoForLootTableInPackage(StorePackage package)
    {
        const string BoxTag = "pig,";
        // The last matching asset wins. The tag text must begin with "pig,"; what follows is the
        // quality, so "pig,x" passes "x" on. Without a reward or a match, the result is null.
        var tags = package.reward?.assets.LastOrDefault(IsBox)?.assetTypeTags;
        return tags is null
            ? null
            : ItemQuantity.GetAssetInfoForPigOfQuality(RewardItemForClient.ParseQualityType(tags[BoxTag.Length..]));

        static bool IsBox(AssetInfo asset) => asset.assetTypeTags.StartsWith(BoxTag, StringComparison.Ordinal);
    }

    public override string ToString() => $"{assetTypeTags} - {PathString}";

    /// <summary>
    /// Bundle, name and atlas do not count, so a renamed asset equals its source.
    /// </summary>
    public override bool Equals(object? obj) =>
        obj is AssetInfo other && assetId == other.assetId && assetTypeTags == other.assetTypeTags;

    /// <summary>
    /// Uses the same two fields as Equals; change them together.
    /// </summary>
    public override int GetHashCode() => HashCode.Combine(assetId, assetTypeTags);

    private static AssetInfo ParseImpl(DictParser parser)
    {
        // 0 stands for a missing id, in which case "id" is tried below.
        var assetId = parser.GetOptInt("assetId", 0);
        // Checked first, so that a record without a name fails here with a clear message.
        if (parser.GetRawObject("name") is null)
            throw new InvalidDataException("An asset has no name.");
        var path = new AssetPath(parser.GetString("bundle"), parser.GetString("name"));
        // The name may have the form "atlas:name". "ui:coin" gives atlas "ui" and name "coin";
        // plain "coin" gives an empty atlas. The path is resolved with the whole text before this
        // split.
        var parts = path.name!.Split(':');
        return new AssetInfo(
            assetId != 0 ? assetId : parser.GetOptInt("id", 0),
            path.bundle,
            atlas: parts.Length > 1 ? parts[0] : "",
            name: parts.Length > 1 ? parts[1] : parts[0],
            parser.GetOptString("assetTypeTags", ""),
            parser.GetOptString("data", ""));
    }
}
