/*
 * Puts the difference between two levels into words and fills the list of dishes beside the card.
 * The Describe methods compare the levels field by field and choose text ids, with the first
 * matching kind of change deciding the sentence. PopulateSupplyList clears the old entries, copies
 * the template once for each dish that IsListed accepts, and lets ShowSupplyList show or hide the
 * frame by the resulting count. The copies belong to m_SupplyItems until ClearSupplyList destroys
 * them.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Describes the next level, and lists the dishes that a station makes.</remarks>
public sealed partial class VenueStoreSupplyStationUpgradeModal
{
    private const string Prefix = "VenueStore:SupplyStationUpgradeModal:";
    private const string kStationDestructionTimeLocIdPrefix = Prefix + "StationDestructionTimeID_";
    private const string MoreCoins = Prefix + "SupplyUpgradeDescription";

    [Authored] internal SceneObject m_SupplyListFrame;
    [Authored] internal SceneObject m_SupplyScrollContent;

    /// <summary>Has a child "Icon", which has a child "LockedFrame".</summary>
    [Authored] internal SceneObject m_SupplyScrollItem;

    [Authored] internal Label m_SupplyTitle;

    /// <summary>
    /// Copies made by AddSupplyItem. The template itself is not in here, so clearing leaves it
    /// intact.
    /// </summary>
    private readonly List<SceneObject> m_SupplyItems = [];

    /// <summary>
    /// Without a current level, or with equal instant gains, the general text about coins is used.
    /// </summary>
    private static string DescribeSupplyUpgrade(SupplyLevel? now, SupplyLevel next) => Texts.GetString(
        now is null || (now.instantCoins, now.instantHearts) == (next.instantCoins, next.instantHearts)
            ? MoreCoins
            : GetInstantGainId(
                now.instantCoins != next.instantCoins, now.instantHearts != next.instantHearts));

    /// <summary>
    /// Expects at least one of the two to be true. A change of coins alone gives the coins text,
    /// and an id without a text falls back to the general one.
    /// </summary>
    private static string GetInstantGainId(bool changesCoins, bool changesHearts)
    {
        var id = Prefix + (!changesCoins ? "InstantHeartsUpgradeDescription"
            : !changesHearts ? "InstantCoinsUpgradeDescription"
            : "InstantCoinsAndHeartsUpgradeDescription");
        return Texts.HasString(id) ? id : MoreCoins;
    }

    /// <summary>
    /// Checks instant gains first, then multipliers, then payout, and only then time and capacity.
    /// A level that changes several of these is described by the first, except that faster work is
    /// added to an instant gain.
    /// </summary>
    private static string DescribeStationUpgrade(StationLevel now, StationLevel next)
    {
        var (changesCoins, changesHearts) =
            (now.instantCoins != next.instantCoins, now.instantHearts != next.instantHearts);
        if (changesCoins || changesHearts)
        {
            var gain = Texts.GetString(GetInstantGainId(changesCoins, changesHearts));
            return StationUtils.IsEfficiencyTypeUpgrade(now, next)
                ? $"{gain} {Say("StationUpgradeDetailsOne", Prefix + "StationUpgradeSpeed")}"
                : gain;
        }
        if (StoreUIUtils.ChangesMultipliers(now, next))
            return Texts.GetString(Prefix + "StationCoinHeartMultiplierUpgradeDescription");
        if (now.payout != next.payout)
            return Texts.GetString(Prefix + "SeatUpgradeDescription");

        // Both lists hold text ids, which Say translates.
        List<string> increased = [], removed = [];
        if (now.processingTimeInMilliseconds != next.processingTimeInMilliseconds)
            increased.Add(Prefix + "StationUpgradeSpeed");
        if (now.maxCapacity != next.maxCapacity || now.initialCapacity != next.initialCapacity)
            increased.Add(Prefix + "StationUpgradeCapacity");
        // A time of 0 means the limit is gone: going from 8000 to 0 counts as removed, from 8000
        // to 12000 as increased. The text id ends in the station id, so each station has its own
        // wording.
        if (now.destructionTimeInMilliseconds != next.destructionTimeInMilliseconds)
            (next.destructionTimeInMilliseconds == 0 ? removed : increased)
                .Add(kStationDestructionTimeLocIdPrefix + next.stationId);
        // Only logs. The sentence is still built below, where three increases name just the first
        // two.
        if (increased.Count is not (1 or 2))
            DebugUtils.LogError(
                $"Station upgrades should increase 1 or 2 attributes. Found {increased.Count} attributes increased. "
                + $"currentStationLevel={now} nextStationLevel={next}");
        // The arms are tried in order, so two increases with one removal mention only the removal.
        return (increased.Count, removed.Count) switch
        {
            (0, _) => "",
            (1, 1) => Say("StationUpgradeIncreaseRemove", increased[0], removed[0]),
            (1, _) => Say("StationUpgradeDetailsOne", increased[0]),
            (_, 1) => Say("StationUpgradeRemoveOne", removed[0]),
            _ => Say("StationUpgradeDetailsTwo", increased[0], increased[1]),
        };

        static string Say(string id, params string[] details) =>
            Texts.GetString(Prefix + id, Array.ConvertAll(details, static detail => Texts.GetString(detail)));
    }

    /// <summary>
    /// Decides whether a dish belongs in the list of a station for this venue. Locked dishes can be
    /// listed too, and AddSupplyItem marks them.
    /// </summary>
    private static bool IsListed(Supply supply, Venue venue)
    {
        var (selection, unlockChapterId) = (LevelSelectionController.Instance, SupplyUtils.GetUnlockChapterId(supply));
        // An unlock chapter of -1 rules a dish out, while 0 skips the chapter check below.
        if (unlockChapterId == -1)
            return false;
        // Leaves out dishes of inactive chapters, and still locked dishes of a NIPEvent chapter
        // other than the selected one.
        if (unlockChapterId != 0 && venue.chapters.GetValueOrDefault(unlockChapterId) is { } chapter
            && (chapter.HasInactiveTag()
                || SupplyUtils.IsSupplyLocked(supply) && chapter != selection.SelectedChapter
                    && chapter.type == ChapterType.NIPEvent))
            return false;
        // Guests bring what belongs to one place, such as the suitcase of a room.
        return !supply.isBindToCustomerStation && !LimitedTimeIdSwapUtils.IsInactiveLimitedTimeSupplyId(venue, supply.id)
            && SupplyUtils.SupplyAppearsInAnyChapter(supply.id, venue, includingSwaps: true)
            && AssetInfo.IsValid(supply.GetLevel(Player.GetSupplyLevel(supply.id))?.storeIcon);
    }

    private void PopulateSupplyList(Station station)
    {
        // The card is filled again after a purchase, and the old entries would otherwise stay
        // beside the new ones.
        ClearSupplyList();
        if (LevelSelectionController.Instance.SelectedVenue is { } venue)
        {
            foreach (var id in StationUtils.GetSupplyIdsForStationIdOutput(station.id, excludesEmptyOutput: true))
            {
                if (StaticConfigController.Instance.GetSupplyById(id) is { } supply && IsListed(supply, venue))
                    AddSupplyItem(supply, m_SupplyScrollItem, m_SupplyScrollContent);
            }
        }
        // Counts the entries really made, so a station without listed dishes, or no selected
        // venue, hides the frame.
        ShowSupplyList(m_SupplyItems.Count);
    }

    private void AddSupplyItem(Supply supply, SceneObject template, SceneObject content)
    {
        var item = template.CopyUnder(content);
        var place = item.FindChild("Icon");
        var icon = place == null ? null : place.GetComponent<Image>();
        // A copy without an icon is destroyed and not counted, so the title matches what is
        // visible.
        if (icon == null)
        {
            item.Destroy();
            return;
        }
        item.IsActive = true;
        ShowSupply(icon, supply.GetLevel(Player.GetSupplyLevel(supply.id)));
        SceneNodeView.SetActive(place!.FindChild("LockedFrame"), SupplyUtils.IsSupplyLocked(supply));
        m_SupplyItems.Add(item);
    }

    /// <summary>Moves the card aside for the list.</summary>
    private void ShowSupplyList(int count)
    {
        SceneNodeView.SetActive(m_SupplyListFrame, count > 0);
        if (count > 0)
            m_SupplyTitle.Text = count == 1
                ? Texts.GetString(Prefix + "SupplyListTitle_Single")
                : Texts.GetString(Prefix + "SupplyListTitle", count);
        // Sets the position outright instead of adding to it, so repeated calls do not push the
        // card further: X is 133 with dishes and 0 without.
        Transform.LocalPosition = Transform.LocalPosition with { X = count > 0 ? m_SupplyListModalOffset : 0 };
    }

    private void ClearSupplyList()
    {
        foreach (var item in m_SupplyItems)
            GameObjectUtils.SafeDestroy(item);
        m_SupplyItems.Clear();
    }
}
