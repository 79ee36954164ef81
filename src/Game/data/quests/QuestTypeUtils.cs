/*
 * Maps quest type texts to QuestType and sorts types into groups. The lookup table is built once
 * from the enum, with s_OwnTexts supplying the texts that do not follow the member's name, so a
 * new member that follows the rule needs no entry here.
 */
namespace Marrowick.Game;

public static class QuestTypeUtils
{
    // All others use the member's name in lower camel case.
    private static readonly Dictionary<QuestType, string> s_OwnTexts = new()
    {
        [QuestType.EarnNIPEventXProjectPointsN] = "earnEventTemplateXProjectPointsN",
        [QuestType.GainQuantityXOfQuestItemY] = "gainQuantityXOfItemY",
        [QuestType.LevelCharacterXToN] = "levelCharacterXtoN",
        [QuestType.PlayLTEventXLevelsNTimes] = "playEventTemplateXLevelsNTimes",
    };

    /// <summary>
    /// Must stay below s_OwnTexts, as static fields are initialised in textual order and this one
    /// reads it. Two members with the same text would make ToDictionary throw. Unknown is left out,
    /// so its name is reported like any other unrecognised text.
    /// </summary>
    private static readonly Dictionary<string, QuestType> s_ByText = new(
        Enum.GetValues<QuestType>()
            .Where(type => type != QuestType.Unknown)
            .ToDictionary(type => s_OwnTexts.GetValueOrDefault(type) ?? EnumNames.Lower(type)))
    {
        // An additional text for this type, whose regular text stays valid too.
        ["viewDeepLink"] = QuestType.ViewDeepLinkA,
    };

    /// <summary>
    /// Matches case exactly. Unrecognised text is logged and does not throw; the result is then the
    /// enum's default value, which TryGetValue stores in type.
    /// </summary>
    public static QuestType Parse(string text)
    {
        if (!s_ByText.TryGetValue(text, out var type))
            DebugUtils.LogError($"Unknown quest type '{text}'! Do you need to add an enum case for this?");
        return type;
    }

    public static bool IsOwnMapItemQuestType(QuestType type) =>
        type is QuestType.OwnMapItemYInGroupX or QuestType.OwnNItemsFromMapItemSetX;

    public static bool IsSpendStarsQuestType(QuestType type) =>
        type is QuestType.SpendXStars or QuestType.SpendXStarsToUnlockVenueYChapterZ;

    /// <summary>Returns true for tasks that are done in a single step, so that a progress count is pointless.</summary>
    public static bool ShouldInhibitQuestProgressDisplayForQuestType(QuestType type) =>
        IsSpendStarsQuestType(type)
        || type is QuestType.ContentTeaseWithUrlA
            or QuestType.LevelCharacterXVenueYLoyaltyToN
            or QuestType.LevelStationXToN
            or QuestType.LevelSupplyXToN
            or QuestType.OwnCharacterSkinX
            or QuestType.OwnMapItemYInGroupX
            or QuestType.SpendQuantityXofCurrencyY;
}
