/*
 * Builds the rich-text strings that store screens show for upgrades: an icon, then a value or a
 * pair of old and new values. AddSprite and FormatText write the tags; Icon, Change, ChangeBonus
 * and Full turn them into fragments, from which the public formatters assemble their results.
 * Formatters that take a StringBuilder append to the caller's text, and the others return a
 * string. Localized wording comes from StringManager. Nothing is remembered between calls.
 */
using System.Globalization;
using System.Text;

namespace Marrowick.Game;

/// <summary>Shared content of store screens: icons and descriptions of upgrades.</summary>
public static partial class StoreUIUtils
{
    private const string Coins = "icon_coin_income";
    private const string Speed = "icon_speed";
    private const string Burn = "icon_burn";
    private const string HeartCapacity = "icon_heart_capacity";
    private const string Happiness = "icon_happiness";
    private const string Hearts = "hearts";
    private const string Modal = "VenueStore:SupplyStationUpgradeModal:";

    /// <summary>
    /// Relative to the surrounding font size, because AddSprite writes it with a sign: 5 becomes
    /// size=+5, not a fixed size of 5.
    /// </summary>
    private const int IconSize = 5;
    private const float IconOffset = 0.4f;
    private const string NewColour = "#B5D651";
    private const string BurnColour = "#FFF064";

    /// <summary>Says what a percentage is of, since other upgrades name an amount.</summary>
    private static string FromItsGuests => StringManager.Instance.GetString("VenueStore:UpgradeDetail:ItsGuests");

    /// <param name="sizeIncrement">Added to the font size.</param>
    /// <param name="vOffset">Upward offset in multiples of the font size.</param>
    public static void AddSprite(StringBuilder sb, string spriteName, int sizeIncrement, float vOffset)
    {
        // Decides both the opening and the closing tag, so the two stay paired. The tolerance
        // treats a rounding remainder as no offset.
        var isRaised = Math.Abs(vOffset) > 0.00001f;
        // An offset of 0.4 gives voffset=+0.4em. The invariant culture keeps the decimal point,
        // where some cultures would write a comma and spoil the tag.
        if (isRaised)
            sb.Append(CultureInfo.InvariantCulture, $"<voffset={vOffset:+0.0#;-0.0#}em>");
        // The explicit sign makes the size relative: 5 is written as +5, and -2 as -2. Zero needs
        // no tag, and this format would reduce it to a bare plus sign.
        if (sizeIncrement != 0)
            sb.Append(CultureInfo.InvariantCulture, $"<size={sizeIncrement:+#;-#}>");
        sb.Append($"<sprite name=\"{spriteName}\">");
        // Tags close in the reverse order of their opening: the size lies inside the offset.
        if (sizeIncrement != 0)
            sb.Append("</size>");
        if (isRaised)
            sb.Append("</voffset>");
    }

    /// <summary>
    /// Joins the three texts without separators inside a single colour tag. They are inserted as
    /// they are, so tags within them take effect too.
    /// </summary>
    public static void FormatText(
        StringBuilder sb, int sizeIncrement, string color, string text1, string text2 = "", string text3 = "")
    {
        if (sizeIncrement != 0)
            sb.Append(CultureInfo.InvariantCulture, $"<size={sizeIncrement:+#;-#}>");
        sb.Append($"<color={color}>{text1}{text2}{text3}</color>");
        if (sizeIncrement != 0)
            sb.Append("</size>");
    }

    public static string FormatGoldPayout(int goldPayout) => Icon(Coins) + goldPayout;

    /// <summary>
    /// Equal values give an empty string, so an upgrade that leaves the payout alone shows neither
    /// icon nor arrow.
    /// </summary>
    public static string FormatGoldUpgradeDetail(int goldPreUpgrade, int goldPostUpgrade) =>
        goldPreUpgrade == goldPostUpgrade ? "" : Icon(Coins) + Change($"{goldPreUpgrade}", $"{goldPostUpgrade}");

    public static string FormatGoldFullUpgradeDetail(int goldUpgrade) => Full("FullyUpgradedCoins", goldUpgrade);

    /// <summary>
    /// The order of the arguments matters: coins fill the first placeholder of the localized text
    /// and hearts the second.
    /// </summary>
    public static string FormatInstantCoinsHeartsFullUpgradeDetail(int instantCoins, int instantHearts) =>
        Full("FullyUpgradedInstantCoinsHearts", instantCoins, instantHearts);

    /// <summary>
    /// Both times are in milliseconds: 2500 and 1500 reach the time formatter as 2.5 and 1.5
    /// seconds.
    /// </summary>
    public static void FormatSpeedUpgradeDetail(StringBuilder sb, int timePreUpgrade, int timePostUpgrade) =>
        sb.Append(Icon(Speed)).Append(Change(Seconds(timePreUpgrade), Seconds(timePostUpgrade)));

    /// <summary>
    /// Writes the icon and the old time in the burn colour first. Change then gets an empty first
    /// value, so it adds just the arrow and the new time, and the old time is not repeated.
    /// </summary>
    public static void FormatDestructionSpeedUpgradeDetail(
        StringBuilder sb, int timePreUpgrade, int timePostUpgrade)
    {
        FormatDestructionSpeedDetail(sb, timePreUpgrade);
        sb.Append(Change("", Seconds(timePostUpgrade)));
    }

    /// <summary>
    /// The whole change, with its arrow and colour tags, is passed as one argument, so the
    /// localized sentence decides where it stands.
    /// </summary>
    public static void FormatCapacityUpgradeDetail(StringBuilder sb, int capacityPreUpgrade, int capacityPostUpgrade) =>
        sb.Append(StringManager.Instance.GetString(
            "VenueStore:UpgradeDetail:Capacity", [Change($"{capacityPreUpgrade}", $"{capacityPostUpgrade}")]));

    public static void FormatSpeedFullUpgradeIconDetail(StringBuilder sb, int timeUpgrade) =>
        sb.Append(Icon(Speed)).Append(Seconds(timeUpgrade));

    public static void FormatDestructionSpeedDetail(StringBuilder sb, int currentTime)
    {
        sb.Append(Icon(Burn));
        FormatText(sb, 0, BurnColour, Seconds(currentTime));
    }

    public static string FormatCapacityFullUpgradeDetail(int capacityUpgrade) =>
        Full("FullyUpgradedCapacity", capacityUpgrade);

    public static void FormatCapacityFullUpgradeDetail(StringBuilder sb, int capacityUpgrade) =>
        sb.Append(FormatCapacityFullUpgradeDetail(capacityUpgrade));

    public static string FormatSpeedFullUpgradeDetail(int timeUpgrade) =>
        Full("FullyUpgradedSpeed", Seconds(timeUpgrade));

    public static void FormatSpeedFullUpgradeDetail(StringBuilder sb, int timeUpgrade) =>
        sb.Append(FormatSpeedFullUpgradeDetail(timeUpgrade));

    public static string FormatUtilityFullUpgradeDetail(int timeUpgrade, int capacityUpgrade) =>
        $"{FormatSpeedFullUpgradeDetail(timeUpgrade)}\n{FormatCapacityFullUpgradeDetail(capacityUpgrade)}";

    /// <summary>
    /// Coins and hearts are treated separately: with coins going from 0 to 10 and hearts from 5 to
    /// 10, coins show the new bonus alone while hearts show both values with an arrow.
    /// </summary>
    public static string FormatCoinHeartMultiplierFullUpgradeDetail(
        int coinPercentPreUpgrade, int coinPercentPostUpgrade, int heartPercentPreUpgrade,
        int heartPercentPostUpgrade) =>
        FromItsGuests + "\n"
        + Icon(Coins) + ChangeBonus(coinPercentPreUpgrade, coinPercentPostUpgrade) + " "
        + Icon(Hearts) + ChangeBonus(heartPercentPreUpgrade, heartPercentPostUpgrade);

    /// <summary>Says what every party pays for its table or room, apart from what it orders.</summary>
    public static string FormatSeatUpgradeDetail(int coinsPreUpgrade, int coinsPostUpgrade) =>
        StringManager.Instance.GetString("VenueStore:UpgradeDetail:Seat") + "\n"
        + FormatGoldUpgradeDetail(coinsPreUpgrade, coinsPostUpgrade);

    public static string FormatCoinHeartMultiplierFullDetail(int coinPercentUpgrade, int heartPercentUpgrade) =>
        $"{FromItsGuests} {Icon(Coins)}{Bonus(coinPercentUpgrade)} {Icon(Hearts)}{Bonus(heartPercentUpgrade)}";

    /// <summary>
    /// Equal values are still shown here, as 10, arrow, 10, whereas the gold and happiness versions
    /// return an empty string for them.
    /// </summary>
    public static string FormatHeartUpgradeDetail(int heartsPreUpgrade, int heartsPostUpgrade) =>
        Icon(HeartCapacity) + Change($"{heartsPreUpgrade}", $"{heartsPostUpgrade}");

    public static string FormatHeartDetail(int heartsValue) => Icon(HeartCapacity) + heartsValue;

    /// <summary>
    /// The caller picks the sprite, while FormatHappinessDetail uses a fixed one.
    /// </summary>
    public static string FormatHappinessUpgradeDetail(
        int happinessPreUpgrade, int happinessPostUpgrade, string spriteName) =>
        happinessPreUpgrade == happinessPostUpgrade
            ? ""
            : Icon(spriteName) + Change($"{happinessPreUpgrade}", $"{happinessPostUpgrade}");

    public static string FormatHappinessDetail(int happinessValue) => Icon(Happiness) + happinessValue;

    /// <summary>
    /// Returns tags that are all closed again, so text placed after the icon keeps its own size and
    /// height.
    /// </summary>
    private static string Icon(string sprite)
    {
        var sb = new StringBuilder();
        // The heart is drawn for normal text, the others for raised text.
        AddSprite(sb, sprite, IconSize, sprite == Hearts ? 0 : IconOffset);
        return sb.ToString();
    }

    /// <summary>
    /// The old value keeps the surrounding style, the arrow is 2 smaller and raised, and the new
    /// value is 4 larger and coloured. An empty old value makes the result start with the arrow.
    /// </summary>
    private static string Change(string before, string after)
    {
        var sb = new StringBuilder(before);
        AddSprite(sb, "arrow_large", -2, IconOffset);
        FormatText(sb, 4, NewColour, after);
        return sb.ToString();
    }

    /// <summary>The first bonus has nothing to compare it with.</summary>
    private static string ChangeBonus(int before, int after)
    {
        if (before > 0)
            return Change(Bonus(before), Bonus(after));
        // Uses the size and colour that Change gives its new value, so a first bonus looks like a
        // later one. Alter both together.
        var sb = new StringBuilder();
        FormatText(sb, 4, NewColour, Bonus(after));
        return sb.ToString();
    }

    /// <summary>
    /// Each value becomes a string before the lookup, so plain numbers and times already formatted
    /// by Seconds can be passed alike.
    /// </summary>
    private static string Full(string id, params object[] values) =>
        StringManager.Instance.GetString(Modal + id, Array.ConvertAll(values, static value => $"{value}"));

    /// <summary>
    /// Dividing by 1000.0 keeps the fraction: 1500 gives 1.5, where integer division would give 1.
    /// </summary>
    private static string Seconds(int milliseconds) => TimeFormatUtils.FormatSeconds(milliseconds / 1000.0);

    private static string Bonus(int percent) => "+" + StringUtils.FormatPercent(percent);
}
