/*
 * Builds the objects that stand behind the analytics calls as tables from method name to delegate.
 * The factory's createAnalytics returns a client, which answers identity questions, and the
 * utility takes that client at index 0 of its arguments and handles events, privacy switches and
 * performance samples. Samples are kept by PerformanceSampler; the switches live in
 * PrivacySwitches and are read at each call, so a change takes effect at once. Method names and
 * argument positions must match those used by AndroidVeskaAnalytics.
 */
using System.Globalization;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Local implementation of the analytics module. No data leaves this machine: events are written to the log, and only
/// while the player shares usage data.
/// </summary>
internal static class LocalAnalytics
{
    private const string DeviceIdKey = "analyticsDeviceId";

    /// <summary>
    /// Methods that do nothing but write their arguments to the log. A new Report call in
    /// AndroidVeskaAnalytics needs its exact name here, unless it gets its own entry in
    /// MakeUtility.
    /// </summary>
    private static readonly string[] s_Reports =
    [
        "logEvent", "logInAppPurchaseInUsd", "logTutorialStepCompleted", "logMissionStarted", "logMissionFailed",
        "logMissionCompleted", "logCurrencySink", "logCurrencySource", "logAdvertisementOpportunity",
    ];

    private static PerformanceSampler Sampler => Survivor.Get<PerformanceSampler>();

    public static DeviceObject MakeFactory() => new() { ["createAnalytics"] = static _ => MakeClient() };

    /// <summary>Methods take the client as first argument.</summary>
    public static DeviceObject MakeUtility()
    {
        var utility = new DeviceObject
        {
            ["setCustomProperties"] = static arguments =>
            {
                // Index 1 holds the properties as text, because the caller has already converted
                // the dictionary.
                PrivacySwitches.Take((string?)arguments[1]);
                return null;
            },
            ["getCustomProperties"] = static _ => new Dictionary<string, object?>
            {
                [PrivacySwitches.UsageSharingKey] = PrivacySwitches.UsageSharing,
                [PrivacySwitches.InternalTargetedAdsKey] = PrivacySwitches.InternalTargetedAds,
            },
            ["perfSampleStart"] = static arguments =>
            {
                // While sharing is off no sample begins, so the matching end finds nothing to
                // stop.
                if (PrivacySwitches.UsageSharing)
                {
                    // Index 1 is the placement and index 3 the extra data. TrimEnd removes the
                    // space left over when that data is empty.
                    Sampler.Begin((string?)arguments[1] ?? "");
                    Log.Debug($"Sample {arguments[1]} begins {arguments[3]}".TrimEnd());
                }
                return null;
            },
            ["perfSampleEnd"] = static arguments =>
            {
                // Ends the sample before looking at the switch. If sharing was turned off
                // meanwhile, the sample is still removed and only the log line is left out.
                var measure = EndSample((string?)arguments[1] ?? "");
                if (measure is not null && PrivacySwitches.UsageSharing)
                    Log.Debug($"Sample {arguments[1]} ends: {Describe(measure.Value)}");
                return null;
            },
            ["perfGetValue"] = static _ => Sampler.Latest,
            ["perfSampleAction"] = static arguments =>
                Sampler.Act((string?)arguments[1] ?? "", (PerfAction)(int)arguments[2]!),
        };
        foreach (var report in s_Reports)
        {
            // Cuts the leading "log" off: logMissionStarted gives "Event MissionStarted". The
            // plain logEvent is handled apart, as it would read "Event Event".
            var title = report == "logEvent" ? "Event" : $"Event {report["log".Length..]}";
            utility[report] = arguments =>
            {
                // The switch is read when the event arrives, not when the table is built. Skip(1)
                // leaves out the client.
                if (PrivacySwitches.UsageSharing)
                    Log.Debug($"{title} {string.Join(' ', arguments.Skip(1))}");
                return null;
            };
        }
        return utility;
    }

    private static DeviceObject MakeClient()
    {
        // Captured by the getSessionIdentifier delegate below, which creates the id at the first
        // request and then repeats it. Each client has its own.
        string? session = null;
        return new()
        {
            ["setUserIdentifier"] = static _ => null,
            ["getAnalyticsDeviceIdentifier"] = static _ => GetDeviceId(),
            ["getAnalyticsApplicationName"] = static _ => Runtime.Facts.ProductName,
            ["getAnalyticsEnvironment"] = static _ => "PROD",
            ["getRevenueIdentifier"] = static _ => DeviceKey.Get(),
            ["getSessionIdentifier"] = _ => session ??= MakeId(),
            ["getGeoLocation"] = static _ => null,
            ["destroy"] = static _ => null,
        };
    }

    /// <summary>
    /// Returns null when there is no sampler or no sample of this name, and the caller then logs
    /// nothing.
    /// </summary>
    private static PerfMeasure? EndSample(string placement)
    {
        // The sampler only exists after the first sample.
        var sampler = Survivor.GetOrNull<PerformanceSampler>();
        return sampler == null ? null : sampler.End(placement);
    }

    /// <summary>
    /// The invariant culture keeps the decimal point the same on every machine. An example is "1.5
    /// s, 40 frames/s (25 to 60), 120 MB (from 100, at most 130)". A sample ended before its first
    /// frame shows 0.0 s and -1 for the rates.
    /// </summary>
    private static string Describe(PerfMeasure measure) => string.Create(
        CultureInfo.InvariantCulture,
        $"{measure.time:0.0} s, {measure.averageFPS:0} frames/s ({measure.minFPS:0} to {measure.maxFPS:0}), "
        + $"{measure.currentMem:0} MB (from {measure.startMem:0}, at most {measure.maxMem:0})");

    /// <summary>Random id, created at the first start and stored.</summary>
    internal static string GetDeviceId()
    {
        // An empty text counts as no id yet, so clearing the preference leads to a new id at the
        // next call.
        var id = Runtime.Preferences.GetText(DeviceIdKey);
        if (id.Length == 0)
        {
            id = MakeId();
            Runtime.Preferences.SetText(DeviceIdKey, id);
        }
        return id;
    }

    /// <summary>
    /// Joins eight random numbers without separators, each padded to four hexadecimal digits: 47
    /// becomes 002f.
    /// </summary>
    private static string MakeId() =>
        string.Concat(Enumerable.Range(0, 8).Select(static _ => $"{Runtime.Random.Range(0, 0x10000):x4}"));
}
