namespace Marrowick.Engine;

/// <summary>
/// The rule for names of bundles, scenes and assets: usable as a path inside a folder, and never a way out of it.
/// </summary>
internal static class AssetName
{
    private const int Longest = 200;

    public static bool IsSound(string name) =>
        name.Length is > 0 and <= Longest
        && !name.Any(c => char.IsControl(c) || c is '\\' or ':')
        && name.Split('/').All(step => step.Trim().Length > 0 && step is not ("." or ".."));

    /// <summary>Which asset a part lies in; no asset's own name looks like that.</summary>
    public static string OfPart(string asset, string part) => $"{asset}:{part}";

    /// <summary>What the thing itself is called, without the folders before it.</summary>
    public static string LastStep(string path) => path[(path.LastIndexOf('/') + 1)..];
}
