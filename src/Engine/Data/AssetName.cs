namespace Marrowick.Engine;

/// <summary>
/// Checks names of bundles, scenes and assets: they must be safe as relative paths that cannot leave a folder.
/// </summary>
internal static class AssetName
{
    private const int Longest = 200;

    public static bool IsSound(string name) =>
        name.Length is > 0 and <= Longest
        && !name.Any(c => char.IsControl(c) || c is '\\' or ':')
        && name.Split('/').All(step => step.Trim().Length > 0 && step is not ("." or ".."));

    /// <summary>Combines asset and part. The colon is not allowed in names of assets.</summary>
    public static string OfPart(string asset, string part) => $"{asset}:{part}";

    /// <summary>Returns the name without its folders.</summary>
    public static string LastStep(string path) => path[(path.LastIndexOf('/') + 1)..];
}
