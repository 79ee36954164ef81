namespace Marrowick.Game;

public static class FeatureUnlockTypeUtils
{
    /// <summary>By its exact name in the configuration, which two features do not share with their member.</summary>
    public static FeatureUnlockType Parse(string? s) => s switch
    {
        "odalieVaultEvents" => FeatureUnlockType.VVEEvents,
        nameof(FeatureUnlockType.VVEEvents) or nameof(FeatureUnlockType.EpisodeHomeHUDButton) =>
            FeatureUnlockType.Unknown,
        _ => s_ByName.GetValueOrDefault(s ?? ""),
    };

    private static readonly Dictionary<string, FeatureUnlockType> s_ByName =
        Enum.GetValues<FeatureUnlockType>().ToDictionary(t => t.ToString());
}
