namespace Marrowick.Game;

public static class AwardableItemTypeUtils
{
    // Lines of these kinds stand in stored rewards and mean nothing to the game.
    private static readonly string[] s_Ignored = ["cheaterSet", "cheat", "memento", "vault"];

    // Each is the member's name in lower camel case, but for the wheel's spin and the member that is gone.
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
