namespace Marrowick.Game;

public static class AwardableItemTypeUtils
{
    // Obsolete item types that still occur in stored rewards.
    private static readonly string[] s_Ignored = ["cheaterSet", "cheat", "memento", "vault"];

    // Names are members in lower camel case, except for wheel spins and a removed member.
    private static readonly Dictionary<string, AwardableItemType> s_ByText = Enum.GetValues<AwardableItemType>()
        .Where(type => type != AwardableItemType.__REMOVED__Item)
        .ToDictionary(type => type == AwardableItemType.GachaWheelSpin ? "gachaWheel" : EnumNames.Lower(type));

    public static AwardableItemType ParseFromString(string text)
    {
        if (!s_ByText.TryGetValue(text, out var type) && !s_Ignored.Contains(text))
            DebugUtils.LogError($"Unhandled ItemQuantity type '{text}'! Do you need to add a parse case for this?");
        return type;
    }
}
