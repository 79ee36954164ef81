/*
 * Parses a popup into read-only fields: texts, two link actions, a reward, survey questions and
 * the trigger that opens it. Missing optional texts become empty and missing ids or priorities -1.
 * The expiry is already shortened during parsing, so endDate must not be adjusted again. Check
 * HasEndDate before comparing endDate with the time, because a popup without expiry holds a date
 * long past.
 */
namespace Marrowick.Game;

/// <summary>Popup sent by the server: a message with links and possibly a reward or a survey.</summary>
public sealed class SystemModal(DictParser parser) : ObjectWithIntIdAssets(parser.GetInt("id"), parser.GetAssets())
{
    /// <summary>
    /// Ten seconds, subtracted from the expiry in ReadEndDate.
    /// </summary>
    public const int kServerTimeLeniencyAdjustment_MS = 10000;

    public static readonly Func<DictParser, SystemModal> Parse = parser => new(parser);

    public readonly string locIdTitle = parser.GetString("locIdTitle");
    public readonly string locIdDescription = parser.GetString("locIdDescription");
    public readonly string locIdDescription2 = parser.GetOptString("locIdDescription2", "");
    public readonly bool hasClose = parser.GetBool("hasClose");
    public readonly string locIdDeepLinkActionMain = parser.GetString("locIdDeepLinkActionMain");
    public readonly string deepLinkMain = parser.GetOptString("deepLinkMain", "");
    public readonly string locIdDeepLinkActionSecondary = parser.GetOptString("locIdDeepLinkActionSecondary", "");
    public readonly string deepLinkSecondary = parser.GetOptString("deepLinkSecondary", "");
    /// <summary>
    /// Contains the parsed reward itself, not an id; null when the popup has none.
    /// </summary>
    public readonly RewardForClient? rewardId = parser.GetOptParsedObject("reward", RewardForClient.Parse);
    /// <summary>
    /// A text that matches no trigger becomes Unknown.
    /// </summary>
    public readonly SystemModalTriggerType triggerType =
        SystemModalTriggerTypeUtils.Parse(parser.GetOptString("trigger", ""));
    public readonly int questId = parser.GetOptInt("questId", -1);
    public readonly int priority = parser.GetOptInt("priority", -1);
    public readonly SurveyQuestion[] questions = parser.GetParsedObjects("questions", SurveyQuestion.Parse);
    /// <summary>
    /// A missing expiry is passed as -1, one millisecond before the Unix epoch, which HasEndDate
    /// reads as no end.
    /// </summary>
    public readonly DateTime endDate = ReadEndDate(parser.GetOptLong("expires", -1));
    /// <summary>
    /// A single choice is the default when the server sends no limit.
    /// </summary>
    public readonly int maxAnswersAllowed = parser.GetOptInt("maxAnswersAllowed", 1);
    public readonly string primaryTint = parser.GetOptString("primaryTint", "");
    public readonly string secondaryTint = parser.GetOptString("secondaryTint", "");

    public AssetInfo? GetSurveySplashImage() => GetAsset("survey");

    public AssetInfo? GetMainImage(string tag) => GetAsset("main_image", tag);

    public bool HasEndDate() => endDate > DateTimeUtils.kUnixTimeEpoch;

    // Expires slightly earlier than on the server, so that answers are still accepted.
    private static DateTime ReadEndDate(long expires)
    {
        var end = DateTimeUtils.GetDateTimeFromUnixTimeInMilliseconds(expires);
        // Shifts only real dates: 1000000000000 ends up as 999999990000, while -1 is kept so that
        // it still means no end.
        return end > DateTimeUtils.kUnixTimeEpoch ? end.AddMilliseconds(-kServerTimeLeniencyAdjustment_MS) : end;
    }
}
