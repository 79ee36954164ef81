namespace Marrowick.Engine;

/// <summary>Where an asset lies, written "bundle/kind/name"; the name may hold slashes of its own.</summary>
/// <param name="Part">Something inside the asset, such as a component of a template; empty for the asset
/// itself.</param>
internal readonly record struct AssetAddress(string Bundle, string Kind, string Name, string Part = "")
{
    public override string ToString() => $"{Bundle}/{Kind}/{Name}";

    /// <summary>Null when the text is no address.</summary>
    public static AssetAddress? Parse(string text, string part = "") =>
        text.Split('/', 3) is [var bundle, var kind, var name] ? new AssetAddress(bundle, kind, name, part) : null;
}
