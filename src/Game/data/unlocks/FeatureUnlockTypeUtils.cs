namespace Marrowick.Game;

public static class FeatureUnlockTypeUtils
{
    // Names match the members, except that one feature has another name and one has none.
    private static readonly Dictionary<string, FeatureUnlockType> s_ByText = Enum.GetValues<FeatureUnlockType>()
        .Where(type => type != FeatureUnlockType.EpisodeHomeHUDButton)
        .ToDictionary(type => type == FeatureUnlockType.VVEEvents ? "odalieVaultEvents" : type.ToString());

    public static FeatureUnlockType Parse(string? s) => s_ByText.GetValueOrDefault(s ?? "");

    public static FeatureUnlockType Parse(int featureId) =>
        StaticConfigController.Instance.GetFeatureUnlockById(featureId)?.type ?? FeatureUnlockType.Unknown;
}
