/*
 * Identifies an asset by bundle and name, and serves as the key that AssetLoader turns into a full
 * path string. The constructor applies the forwarders, so a path built with an outdated bundle
 * already points to the new one.
 */
namespace Marrowick.Game;

/// <summary>Bundle and name of an asset. Built-in assets have no bundle.</summary>
public struct AssetPath : IEquatable<AssetPath>
{
    /// <summary>Name authored in place of a missing asset.</summary>
    public const string kInvalidName = "dummyAsset";

    public string? bundle;
    public string? name;

    public AssetPath(string? bundle, string? name)
    {
        this.bundle = bundle;
        this.name = name;
        // Needs both fields set. A default value, or a field assigned later, is not forwarded.
        AssetBundleForwarder.TryForward(ref this);
    }

    public AssetPath(string? name) : this(null, name) { }

    /// <summary>
    /// False for a default path, whose name is null.
    /// </summary>
    public readonly bool IsValid => !string.IsNullOrEmpty(name) && name != kInvalidName;

    public readonly bool HasBundle => !string.IsNullOrEmpty(bundle);

    /// <summary>
    /// Gives bundle_icons/icons_atlas with a bundle, and only the name without one. Validity is not
    /// checked here, so callers test IsValid first where it matters.
    /// </summary>
    public readonly string GetFullPathString() => HasBundle ? $"{bundle}/{name}" : name ?? "";

    public readonly string GetDisplayName() =>
        $"{(HasBundle ? bundle : "<no_bundle>")}:{(IsValid ? name : "<no_asset>")}";

    /// <summary>Formats the path like a method name, to group error reports.</summary>
    public readonly string FormatMethodName() => (string.IsNullOrEmpty(bundle), string.IsNullOrEmpty(name)) switch
    {
        (true, true) => "no_bundle.no_asset",
        (true, false) => name!,
        (false, true) => bundle!,
        _ => $"{bundle}.{name}",
    };

    public override readonly string ToString() => GetDisplayName();

    public readonly bool Equals(AssetPath other) => bundle == other.bundle && name == other.name;

    public override readonly bool Equals(object? obj) => obj is AssetPath other && Equals(other);

    /// <summary>
    /// The fields can change, so do not modify a path while it is a dictionary key.
    /// </summary>
    public override readonly int GetHashCode() => HashCode.Combine(bundle, name);

    public static bool operator ==(AssetPath a, AssetPath b) => a.Equals(b);

    public static bool operator !=(AssetPath a, AssetPath b) => !a.Equals(b);
}
