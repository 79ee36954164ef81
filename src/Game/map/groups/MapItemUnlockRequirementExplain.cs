/*
 * Turns the unlock requirements of groups and items into localized lines for the player. One set
 * of methods each returns a text, or an empty one if the requirement does not apply; the others
 * append to a caller's list through AddIf, which drops empty and repeated texts. The
 * AllUnlockRequirements overloads run these in a fixed order, group before item, and the
 * visibility check comes last because it may replace the whole list. FindFirstRequirement and
 * ShowUnlockRequirementsPopup build on that list.
 */
using System.Globalization;
using System.Text;

namespace Marrowick.Game;

/// <summary>Explains what is required to unlock a design. Texts are empty for requirements that do not apply.</summary>
public static class MapItemUnlockRequirementExplain
{
    private const string CurrencyPlaceholder = "${EPISODE_CURRENCY}";

    private static StaticConfigController Config => StaticConfigController.Instance;

    public static string OtherMapGroupUnlockRequirement(MapItemGroup group)
    {
        if (!group.HasGroupUnlockRequirement())
            return "";
        var other = MapManager.GetMapItemGroupFromId(group.unlockGroupId);
        // A group is called by the name of one of its items: the first whose text id the string
        // table has.
        var named = other?.mapItems.Values
            .Select(static item => item.GetNameLocId())
            .FirstOrDefault(StringManager.Instance.HasString);
        // The missing group has to be matched first, since its name is null too. For a missing
        // group 12 the inserted text is "Unknown Map Group: 12", and "Nameless Map Group: 12" if
        // it exists without a usable name.
        return Say("MapItemGroup:UnlockReqDesc:OtherGroup", (other, named) switch
        {
            (null, _) => $"Unknown Map Group: {group.unlockGroupId}",
            (_, null) => $"Nameless Map Group: {group.unlockGroupId}",
            _ => Say(named),
        });
    }

    public static string LevelUnlockRequirement(MapItemGroup group)
    {
        if (!group.HasLevelUnlockRequirement())
            return "";
        var level = new LevelPath(group.unlockVenueId, group.unlockChapterId, group.unlockLevelId);
        return Say("MapItemGroup:UnlockReqDesc:Level", LevelNames.GetNameInSentence(level));
    }

    public static string QuestUnlockRequirement(MapItemGroup group) =>
        group.HasQuestUnlockRequirement() ? Say("MapItemGroup:UnlockReqDesc:UnknownQuest") : "";

    public static string QuestUnlockRequirement(MapItem item) =>
        item.HasQuestUnlockRequirement() ? Say("MapItemGroup:UnlockReqDesc:UnknownQuest") : "";

    public static string CharacterUnlockRequirement(MapItemGroup group) => group.HasCharacterUnlockRequirement()
        ? DescribeCharacter(group.unlockCharacterId, group.unlockCharacterLevel)
        : "";

    public static string CharacterUnlockRequirement(MapItem item) => item.HasCharacterUnlockRequirement()
        ? DescribeCharacter(item.prerequisiteCharacterId, item.prerequisiteCharacterLevel)
        : "";

    public static string NIPEventUnlockRequirement(MapItemGroup group)
    {
        if (!group.HasLTEventUnlockRequirement())
            return "";
        // If the home modal is showing this very event, the text points to it instead of naming
        // the event.
        if (NIPEventHomeModal.GetCurrentlyShowingModalNIPEventInstance()?.eventId == group.unlockLTEventId)
            return Say("MapItemGroup:UnlockReqDesc:NIPEvent:Here");
        return Say("MapItemGroup:UnlockReqDesc:NIPEvent", Name(
            Config.GetLtEventById(group.unlockLTEventId)?.locIdTitle, $"Missing LTEvent: {group.unlockLTEventId}"));
    }

    /// <summary>
    /// Uses the same text as an unknown quest, so a group with both requirements gets a single line
    /// in the list.
    /// </summary>
    public static string PlayerSelectableUnlockRequirement(MapItemGroup group) =>
        group.HasPlayerSelectableStateRequirement() ? Say("MapItemGroup:UnlockReqDesc:UnknownQuest") : "";

    public static string MementoUnlockRequirement(MementoUnlockRequirement requirement)
    {
        // A refId of 0 accepts any memento, and the quantity picks the text: 1 gives the Single
        // one, 3 the Multiple one with "3" inserted. For a particular memento the quantity is not
        // mentioned.
        if (requirement.refId == 0)
        {
            return Say(
                "MapItem:UnlockReqDesc:Memento:Any:" + (requirement.quantity == 1 ? "Single" : "Multiple"),
                Text(requirement.quantity));
        }
        return Say("MapItem:UnlockReqDesc:Memento", Name(
            Config.GetMementoWithId(requirement.refId)?.locIdName, $"Missing Memento: {requirement.refId}"));
    }

    public static void MementoUnlockRequirements(
        IEnumerable<MementoUnlockRequirement> requirements, List<string> explanations, bool includeMetRequirements)
    {
        // Two requirements with the same wording yield one line, because AddIf skips repeated
        // texts.
        foreach (var requirement in requirements)
            AddIf(!requirement.RequirementSatisfied(), MementoUnlockRequirement(requirement), explanations, includeMetRequirements);
    }

    public static void TimeLimitedUnlockRequirement(
        MapItem item, DateTime now, List<string> explanations, bool includeMetRequirements) =>
        AddIf(
            !item.AreTemporalUnlockRequirementsMet(now), Say("MapItem:UnlockReqDesc:TimeLimited"), explanations,
            includeMetRequirements);

    public static void PrestigeItemUnlockRequirement(
        MapItem item, List<string> explanations, bool includeMetRequirements) =>
        AddIf(item.HasPrestigeBonus(), Say("MapItem:UnlockReqDesc:Prestige"), explanations, includeMetRequirements);

    /// <summary>Replaces all explanations with the town's own reason for hiding the design, if there is one.</summary>
    public static void VisibilityStatusUnlockRequirement(
        MapItem item, List<string> explanations, bool includeMetRequirements)
    {
        if (item.mapItemGroup is null)
            return;
        var status = item.GetVisibilityStatus(out var message);
        // An empty message ends the method in any case. With a message, a status other than
        // Disabled is reported only if met requirements are wanted, since && binds before ||.
        if (message.Length == 0 || status != MapItemVisibilitySettings.Status.Disabled && !includeMetRequirements)
            return;
        explanations.Clear();
        explanations.Add(ReplaceEpisodeCurrencyPlaceholders(Say(message)));
    }

    /// <summary>
    /// The order of these calls is the order of the lines, and so decides what FindFirstRequirement
    /// returns. A level requirement, for instance, comes before a character requirement.
    /// </summary>
    public static void AllUnlockRequirements(
        MapItemGroup group, List<string> explanations, bool includeMetRequirements)
    {
        Add(group.IsGroupUnlockRequirementMet(), OtherMapGroupUnlockRequirement(group));
        Add(group.IsLevelUnlockRequirementMet(), LevelUnlockRequirement(group));
        Add(group.IsQuestUnlockRequirementMet(), QuestUnlockRequirement(group));
        Add(group.IsCharacterUnlockRequirementMet(), CharacterUnlockRequirement(group));
        Add(group.IsLTEventUnlockRequirementMet(), NIPEventUnlockRequirement(group));
        Add(group.IsPlayerSelectableStateRequirementMet(), PlayerSelectableUnlockRequirement(group));

        // Turns "met" into the "open" that AddIf expects.
        void Add(bool isMet, string text) => AddIf(!isMet, text, explanations, includeMetRequirements);
    }

    public static void AllUnlockRequirements(
        MapItem item, List<string> explanations, DateTime now, bool includeMetRequirements,
        bool includeGroupUnlockRequirements)
    {
        // Group lines go in first, so an unmet group requirement takes precedence over the item's
        // own when only the first line is used.
        if (item.mapItemGroup is { } group && includeGroupUnlockRequirements)
            AllUnlockRequirements(group, explanations, includeMetRequirements);
        MementoUnlockRequirements(item.mementoUnlockRequirements, explanations, includeMetRequirements);
        AddIf(!item.IsQuestUnlockRequirementMet(), QuestUnlockRequirement(item), explanations, includeMetRequirements);
        AddIf(
            !item.IsCharacterUnlockRequirementMet(), CharacterUnlockRequirement(item), explanations,
            includeMetRequirements);
        TimeLimitedUnlockRequirement(item, now, explanations, includeMetRequirements);
        PrestigeItemUnlockRequirement(item, explanations, includeMetRequirements);
        // Has to stay last: it may clear the list, and lines added afterwards would stand beside
        // the reason meant to replace them.
        VisibilityStatusUnlockRequirement(item, explanations, includeMetRequirements);
    }

    public static void AddUniquelyToList(string? text, List<string> list)
    {
        // A quest requirement on both the group and the item has the same text and is listed once.
        if (!string.IsNullOrEmpty(text) && !list.Contains(text))
            list.Add(text);
    }

    public static string ReplaceEpisodeCurrencyPlaceholders(string text)
    {
        if (!text.Contains(CurrencyPlaceholder, StringComparison.Ordinal))
            return text;
        // With no active currency the whole text is replaced, not only the placeholder.
        if (CurrencyUtils.GetActiveEpisodeCurrency() is not { } currency)
            return Say("MapItemGroup:UnlockReqDesc:UnknownCurrency");
        // The extra argument makes Say use the overload with values. Trim removes spaces at the
        // ends of the name, so that it fits into the sentence.
        return text.Replace(CurrencyPlaceholder, Say(currency.locIdNamePlural, "").Trim(), StringComparison.Ordinal);
    }

    /// <summary>Returns null when nothing can be said about it.</summary>
    internal static string? FindFirstRequirement(MapItem item, bool includeGroupUnlockRequirements = false)
    {
        var explanations = new List<string>();
        // Takes the time from the server and asks for unmet requirements only, so the first entry
        // is one the player still has to meet.
        AllUnlockRequirements(
            item, explanations, ServerTimeController.Instance.GetServerDateTime(), includeMetRequirements: false,
            includeGroupUnlockRequirements);
        return explanations.FirstOrDefault();
    }

    public static void ShowUnlockRequirementsPopup(MapItem mapItem, DateTime now, bool includeGroupUnlockRequirements)
    {
        var explanations = new List<string>();
        AllUnlockRequirements(mapItem, explanations, now, false, includeGroupUnlockRequirements);
        var message = new StringBuilder(2048);
        // Each explanation ends with a line break. The popup opens even if there are none, with an
        // empty message.
        foreach (var line in explanations)
            message.Append(line).Append('\n');
        GenericMessageQueue.DisplayGenericMessagePopup(Say("MapCatalogModal:ItemSlot:LockedMsg"), message.ToString());
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive");
    }

    private static void AddIf(bool isOpen, string text, List<string> explanations, bool includeMetRequirements)
    {
        // A met requirement gets through only if the caller asked for those as well.
        if (isOpen || includeMetRequirements)
            AddUniquelyToList(text, explanations);
    }

    private static string DescribeCharacter(int id, int level) => Say(
        "MapItemGroup:UnlockReqDesc:Character",
        Name(Config.GetCharacterById(id)?.locIdName, $"Missing Character: {id}"), Text(level));

    /// <summary>
    /// The id is null when the configuration has no such entry; the fallback then shows its number,
    /// as in "Missing Character: 7".
    /// </summary>
    private static string Name(string? locId, string fallback) => locId is null ? fallback : Say(locId);

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Without values the plain lookup is used, so the text does not go through the overload that
    /// takes values.
    /// </summary>
    private static string Say(string locId, params string[] values) =>
        values.Length == 0 ? StringManager.Instance.GetString(locId) : StringManager.Instance.GetString(locId, values);
}
