/*
 * Turns purchases, tutorial steps, missions, currency changes and ad opportunities into calls on
 * the device's analytics utility. Each method flattens its parameters into a positional list and
 * hands it to Report, which puts the client in front and makes the call. Number and Text, from the
 * other half of the class, replace values the device side can't take as null. Initialize must have
 * run first, because Report needs the utility object.
 */
namespace Marrowick.Game;

public sealed partial class AndroidVeskaAnalytics
{
    /// <summary>
    /// The decimal price is converted to a double for the device. Null texts become empty and null
    /// numbers become long.MinValue, so a balance of 0 stays distinct from an unknown one.
    /// </summary>
    public void LogInAppPurchaseInUsd(
        decimal price,
        string? sku,
        string? missionId,
        string? missionType,
        string? missionTier,
        long? hcBalance,
        long? scBalance,
        long? secondsInGame,
        IReadOnlyDictionary<string, object?>? userData) =>
        Report(
            "logInAppPurchaseInUsd",
            (double)price, sku ?? "", missionId ?? "", missionType ?? "", missionTier ?? "",
            Number(hcBalance), Number(scBalance), Number(secondsInGame), Text(userData));

    /// <summary>
    /// The step number goes through Number, so step 0 is sent as 0 and a missing step as
    /// long.MinValue.
    /// </summary>
    public void LogTutorialStepCompleted(
        string? stepName,
        long? stepNumber,
        string? tutorialId,
        long? secondsInGame,
        IReadOnlyDictionary<string, object?>? userData) =>
        Report(
            "logTutorialStepCompleted",
            stepName ?? "", Number(stepNumber), tutorialId ?? "", Number(secondsInGame), Text(userData));

    /// <summary>
    /// The receiver sees positions, not names. The three mission texts, the balances and the time
    /// must keep this order.
    /// </summary>
    public void LogMissionStarted(
        string? missionId,
        string? missionType,
        string? missionTier,
        long? hcBalance,
        long? scBalance,
        long? secondsInGame,
        IReadOnlyDictionary<string, object?>? userData) =>
        Report(
            "logMissionStarted",
            missionId ?? "", missionType ?? "", missionTier ?? "",
            Number(hcBalance), Number(scBalance), Number(secondsInGame), Text(userData));

    /// <summary>
    /// The failure reason comes first and moves the mission fields one place to the right compared
    /// with LogMissionStarted.
    /// </summary>
    public void LogMissionFailed(
        string? failureReason,
        string? missionId,
        string? missionType,
        string? missionTier,
        long? hcBalance,
        long? scBalance,
        long? secondsInGame,
        IReadOnlyDictionary<string, object?>? userData) =>
        Report(
            "logMissionFailed",
            failureReason ?? "", missionId ?? "", missionType ?? "", missionTier ?? "",
            Number(hcBalance), Number(scBalance), Number(secondsInGame), Text(userData));

    /// <summary>
    /// Takes the same seven arguments as LogMissionStarted, so only the method name tells a start
    /// from a completion.
    /// </summary>
    public void LogMissionCompleted(
        string? missionId,
        string? missionType,
        string? missionTier,
        long? hcBalance,
        long? scBalance,
        long? secondsInGame,
        IReadOnlyDictionary<string, object?>? userData) =>
        Report(
            "logMissionCompleted",
            missionId ?? "", missionType ?? "", missionTier ?? "",
            Number(hcBalance), Number(scBalance), Number(secondsInGame), Text(userData));

    /// <summary>
    /// The amount is passed on with its sign unchanged. That currency was spent is told by the
    /// method name alone.
    /// </summary>
    public void LogCurrencySink(
        long amount,
        string? currencyName,
        string? item,
        string? itemCategory,
        string? missionId,
        string? missionType,
        string? missionTier,
        long? hcBalance,
        long? scBalance,
        long? secondsInGame,
        IReadOnlyDictionary<string, object?>? userData) =>
        Report(
            "logCurrencySink",
            amount, currencyName ?? "", item ?? "", itemCategory ?? "",
            missionId ?? "", missionType ?? "", missionTier ?? "",
            Number(hcBalance), Number(scBalance), Number(secondsInGame), Text(userData));

    /// <summary>
    /// Mirrors LogCurrencySink position by position: source and sourceType stand where item and
    /// itemCategory stand there.
    /// </summary>
    public void LogCurrencySource(
        long amount,
        string? currencyName,
        string? source,
        string? sourceType,
        string? missionId,
        string? missionType,
        string? missionTier,
        long? hcBalance,
        long? scBalance,
        long? secondsInGame,
        IReadOnlyDictionary<string, object?>? userData) =>
        Report(
            "logCurrencySource",
            amount, currencyName ?? "", source ?? "", sourceType ?? "",
            missionId ?? "", missionType ?? "", missionTier ?? "",
            Number(hcBalance), Number(scBalance), Number(secondsInGame), Text(userData));

    /// <summary>
    /// Only userData is converted here; the other four arguments go out as given.
    /// </summary>
    public void LogAdvertisementOpportunity(
        string? placement,
        string? rewardItem,
        long rewardAmount,
        bool missed,
        IReadOnlyDictionary<string, object?>? userData) =>
        Report("logAdvertisementOpportunity", placement, rewardItem, rewardAmount, missed, Text(userData));
}
