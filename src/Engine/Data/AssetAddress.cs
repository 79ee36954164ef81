namespace Marrowick.Engine;

/// <summary>Address of an asset, written "bundle/kind/name". The name can contain slashes.</summary>
/// <param name="Part">A part of the asset, such as a component of a template; "" for the asset itself.</param>
internal readonly record struct AssetAddress(string Bundle, string Kind, string Name, string Part = "")
{
    public override string ToString() => $"{Bundle}/{Kind}/{Name}";

    /// <summary>Returns null for an invalid address.</summary>
    public static AssetAddress? Parse(string text, string part = "") =>
        text.Split('/', 3) is [var bundle, var kind, var name] ? new AssetAddress(bundle, kind, name, part) : null;
}
