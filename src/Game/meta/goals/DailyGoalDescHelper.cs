/*
 * Builds the sentence that describes a daily goal, and looks up the names that go into it.
 * GetDescription picks a GoalDescStrings by goal type; where a type has a specific and a general
 * wording, refId decides, with 0 meaning that no particular thing is asked for. Most names come
 * from configuration records by way of NameOf, while map items come from MapManager. A missing
 * record gives a bracketed placeholder with its id, so that bad data shows up in the text.
 */
namespace Marrowick.Game;

public static class DailyGoalDescHelper
{
    /// <summary>Ending of text ids for names as they stand after a number: "soups" instead of "Soup".</summary>
    public const string Plural = ":many";

    /// <summary>
    /// An ending such as ":AnyMapItem" or ":Any" marks the wording used without a name, while its
    /// partner takes the name of the thing in refId. Say expects the specific one first; the two
    /// have the same type, so the compiler would not notice if they were swapped.
    /// </summary>
    public static readonly GoalDescStrings GOAL_DESC_CHANGE_SPECIFIC_MAP_ITEM = new("ChangeMapItem");
    public static readonly GoalDescStrings GOAL_DESC_CHANGE_ANY_MAP_ITEM = new("ChangeMapItem:AnyMapItem");
    public static readonly GoalDescStrings GOAL_DESC_COLOR_MATCH_CUSTOMER = new("ColorMatchCustomer");
    public static readonly GoalDescStrings GOAL_DESC_EARN_STARS = new("EarnStars");
    public static readonly GoalDescStrings GOAL_DESC_SPEND_PERCENT_OF_STARS = new("SpendPercentOfStars");
    public static readonly GoalDescStrings GOAL_DESC_USE_PERCENT_OF_BOOST = new("UsePercentOfBoost");
    public static readonly GoalDescStrings GOAL_DESC_BUY_UPGRADES = new("BuyUpgrades");
    public static readonly GoalDescStrings GOAL_DESC_LEVEL_CHARACTER = new("LevelCharacter");
    public static readonly GoalDescStrings GOAL_DESC_SERVE_MAX_HAPPINESS_CUSTOMERS = new("ServeMaxHappinessCustomers");
    /// <summary>
    /// Also used for goals without a refId while quick play is available, since DescribeWages then
    /// supplies the name of that venue.
    /// </summary>
    public static readonly GoalDescStrings GOAL_DESC_EARN_COINS_IN_SPECIFIC_VENUE = new("EarnCoinsInVenue");
    public static readonly GoalDescStrings GOAL_DESC_EARN_COINS_IN_ANY_VENUE = new("EarnCoinsInVenue:AnyVenue");
    public static readonly GoalDescStrings GOAL_DESC_EARN_TRUCK_BUCKS = new("EarnTruckBucks");
    public static readonly GoalDescStrings GOAL_DESC_PLAY_EVENT_LEVEL = new("PlayEventLevel");
    public static readonly GoalDescStrings GOAL_DESC_PURCHASE_SPECIFIC_DAILY_DEAL = new("PurchaseDailyDeal");
    public static readonly GoalDescStrings GOAL_DESC_PURCHASE_ANY_DAILY_DEAL = new("PurchaseDailyDeal:AnyDeal");
    public static readonly GoalDescStrings GOAL_DESC_TRIGGER_BRISKO_MODE = new("TriggerBriskoMode");
    public static readonly GoalDescStrings GOAL_DESC_SERVE_SPECIFIC_SUPPLY = new("ServeSupply");
    public static readonly GoalDescStrings GOAL_DESC_SERVE_ANY_SUPPLY = new("ServeSupply:Any");
    public static readonly GoalDescStrings GOAL_DESC_LEVEL_UP_SPECIFIC_SUPPLY = new("LevelUpSupply");
    public static readonly GoalDescStrings GOAL_DESC_LEVEL_UP_ANY_SUPPLY = new("LevelUpSupply:Any");
    public static readonly GoalDescStrings GOAL_DESC_LEVEL_UP_SPECIFIC_STATION = new("LevelUpStation");
    public static readonly GoalDescStrings GOAL_DESC_LEVEL_UP_ANY_STATION = new("LevelUpStation:Any");
    public static readonly GoalDescStrings GOAL_DESC_SERVE_SPECIFIC_CHARACTER = new("ServeCharacter");
    public static readonly GoalDescStrings GOAL_DESC_SERVE_ANY_CHARACTER = new("ServeCharacter:Any");
    public static readonly GoalDescStrings GOAL_DESC_UNLOCK_COOKING_SUPPLY = new("UnlockCookingSupply");

    private static StaticConfigController Config => StaticConfigController.Instance;

    /// <summary>
    /// Passes showProgress on to GoalDescStrings.Get. A type without a case yields a diagnostic
    /// text with the raw progress and target, so a new DailyGoalType needs a case here.
    /// </summary>
    public static string GetDescription(DailyGoal goal, bool showProgress)
    {
        var hasRef = goal.refId != 0;
        return goal.type switch
        {
            DailyGoalType.ChangeMapItem => Say(
                GOAL_DESC_CHANGE_SPECIFIC_MAP_ITEM, GOAL_DESC_CHANGE_ANY_MAP_ITEM, GetMapItemName),
            DailyGoalType.ColorMatchCustomer => GOAL_DESC_COLOR_MATCH_CUSTOMER.Get(goal, showProgress),
            DailyGoalType.EarnStars => GOAL_DESC_EARN_STARS.Get(goal, showProgress),
            DailyGoalType.SpendPercentOfStars => GOAL_DESC_SPEND_PERCENT_OF_STARS.Get(goal, showProgress),
            DailyGoalType.UsePercentOfBoost or DailyGoalType.UsePercentOfPreGameBoost
                or DailyGoalType.UsePercentOfMicroBoost or DailyGoalType.UseBoost =>
                GOAL_DESC_USE_PERCENT_OF_BOOST.Get(goal, showProgress, GetBoostName(goal.refId)),
            DailyGoalType.BuyUpgrades => GOAL_DESC_BUY_UPGRADES.Get(goal, showProgress),
            DailyGoalType.LevelCharacter => GOAL_DESC_LEVEL_CHARACTER.Get(goal, showProgress),
            DailyGoalType.ServeMaxHappinessCustomers =>
                GOAL_DESC_SERVE_MAX_HAPPINESS_CUSTOMERS.Get(goal, showProgress),
            DailyGoalType.EarnCoinsInVenue => DescribeWages(goal, showProgress),
            DailyGoalType.PlayEventLevel => GOAL_DESC_PLAY_EVENT_LEVEL.Get(goal, showProgress),
            DailyGoalType.PurchaseDailyDeal => Say(
                GOAL_DESC_PURCHASE_SPECIFIC_DAILY_DEAL, GOAL_DESC_PURCHASE_ANY_DAILY_DEAL, GetStorePackageName),
            DailyGoalType.TriggerBriskoMode => GOAL_DESC_TRIGGER_BRISKO_MODE.Get(goal, showProgress),
            DailyGoalType.ServeSupply => Say(
                GOAL_DESC_SERVE_SPECIFIC_SUPPLY, GOAL_DESC_SERVE_ANY_SUPPLY, id => GetSupplyName(id, goal.target)),
            DailyGoalType.ServeCharacter => Say(
                GOAL_DESC_SERVE_SPECIFIC_CHARACTER, GOAL_DESC_SERVE_ANY_CHARACTER, GetCharacterName),
            DailyGoalType.LevelSupply => Say(
                GOAL_DESC_LEVEL_UP_SPECIFIC_SUPPLY, GOAL_DESC_LEVEL_UP_ANY_SUPPLY, GetSupplyName),
            DailyGoalType.LevelStation => Say(
                GOAL_DESC_LEVEL_UP_SPECIFIC_STATION, GOAL_DESC_LEVEL_UP_ANY_STATION, GetStationName),
            DailyGoalType.UnlockSupply => GOAL_DESC_UNLOCK_COOKING_SUPPLY.Get(goal, showProgress),
            _ => $"UNKNOWN GOAL TYPE '{goal.type}'! Progress={goal.progress} Target={goal.target}",
        };

        // Calls nameOf only when refId is set, so a goal without one causes no lookup and gets no
        // placeholder for id 0. ServeSupply passes a lambda to bring in the target count, whereas
        // LevelSupply passes GetSupplyName itself, which resolves to the public overload with one
        // parameter.
        string Say(GoalDescStrings specific, GoalDescStrings any, Func<int, string> nameOf) => hasRef
            ? specific.Get(goal, showProgress, nameOf(goal.refId))
            : any.Get(goal, showProgress);
    }

    /// <summary>Names a reached goal, with a tick.</summary>
    public static string DescribeReached(DailyGoal goal) =>
        StringManager.Instance.GetString("QuestRewards:Reason", [goal.GetDescription()]);

    /// <summary>
    /// Asks the item for its text id through GetNameLocId, so NameOf and its check for an empty
    /// text id do not apply here.
    /// </summary>
    public static string GetMapItemName(int id) => MapManager.GetMapItemFromId(id) is { } item
        ? StringManager.Instance.GetString(item.GetNameLocId())
        : $"<UNKNOWN MAP ITEM ID: {id}>";

    public static string GetVenueName(int id) =>
        NameOf("VENUE", id, Config.GetVenueById(id), static venue => venue.locIdName);

    public static string GetBoostName(int id) =>
        NameOf("BOOST", id, Config.GetBoostById(id), static boost => boost.locIdName);

    public static string GetStorePackageName(int id) =>
        NameOf("STORE PACKAGE", id, Config.GetIapPackageById(id), static package => package.locIdName);

    public static string GetSupplyName(int id) =>
        NameOf("SUPPLY", id, Config.GetSupplyById(id), static supply => supply.locIdName);

    public static string GetStationName(int id) =>
        NameOf("STATION", id, Config.GetStationById(id), static station => station.locIdName);

    public static string GetCharacterName(int id) =>
        NameOf("CHARACTER", id, Config.GetCharacterById(id), static character => character.locIdName);

    /// <summary>
    /// Serves descriptions in which the name follows a number. With the text id "Soup" and a count
    /// of 3 it looks up "Soup:many"; a count of 1 takes the ordinary name.
    /// </summary>
    private static string GetSupplyName(int id, int count)
    {
        // Adding null to a string adds nothing, so an unknown id looks up just ":many" instead of
        // throwing.
        var plural = StringManager.Instance.GetStringOrEmpty(Config.GetSupplyById(id)?.locIdName + Plural);
        // An empty plural means that there is no such text, and the ordinary name stands in. For
        // an unknown id that fallback also produces the placeholder.
        return count > 1 && plural.Length > 0 ? plural : GetSupplyName(id);
    }

    /// <summary>Names the venue of quick play while that is unlocked.</summary>
    private static string DescribeWages(DailyGoal goal, bool showProgress)
    {
        // Tested first, so goals of a cooking set are described in truck bucks whatever refId
        // holds and whether or not quick play is available.
        if (goal.goalSetType == DailyGoalSet.Type.Cooking)
            return GOAL_DESC_EARN_TRUCK_BUCKS.Get(goal, showProgress);
        // Comes before refId because DoTargetDeepLink opens quick play under the same condition,
        // and the text should name the venue the button leads to. A goal for venue 5 names the
        // quick play venue while that is available, and venue 5 otherwise.
        if (InfiniteQuickPlayCache.Instance.IsUnlockedAndPopulated())
            return GOAL_DESC_EARN_COINS_IN_SPECIFIC_VENUE.Get(
                goal, showProgress, InfiniteQuickPlayLevelSelector.GetVenueName());
        return goal.refId != 0
            ? GOAL_DESC_EARN_COINS_IN_SPECIFIC_VENUE.Get(goal, showProgress, GetVenueName(goal.refId))
            : GOAL_DESC_EARN_COINS_IN_ANY_VENUE.Get(goal, showProgress);
    }

    /// <summary>
    /// Common end of the lookups in the configuration; the word in what appears only in the
    /// placeholders. For a boost with id 7, a null record gives "&lt;UNKNOWN BOOST ID: 7&gt;", and
    /// a record without a text id gives "&lt;NO NAME FOR BOOST WITH ID: 7&gt;".
    /// </summary>
    private static string NameOf<T>(string what, int id, T? record, Func<T, string> readName) where T : class
    {
        if (record is null)
            return $"<UNKNOWN {what} ID: {id}>";
        // The pattern rejects null as well as an empty string, so GetString is called only with a
        // text id that has content.
        return readName(record) is { Length: > 0 } name
            ? StringManager.Instance.GetString(name)
            : $"<NO NAME FOR {what} WITH ID: {id}>";
    }
}
