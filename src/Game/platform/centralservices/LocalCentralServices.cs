/*
 * Answers the native calls of the central services from a table of functions keyed by name, with
 * three integer preferences as its own stored state. Results that are not returned directly go out
 * as messages to the scene object named in the arguments. Show opens the consent or age form; once
 * the player answers, Keep stores the choice and SendConsent reports the whole consent state
 * again.
 */
using System.Globalization;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Local implementation of the central services. Consent is stored in the preferences and off by default. No data
/// leaves this machine, so no privacy notice is required unless the configuration requests one.
/// </summary>
internal static class LocalCentralServices
{
    /// <summary>
    /// These keys are stored on the player's machine, so renaming one loses the choice kept under
    /// it.
    /// </summary>
    private const string TargetingKey = "targetedMarketing";
    private const string NoticeKey = "privacyNotice";
    private const string UnderageKey = "underAge";
    /// <summary>
    /// Functions are found by their full name, so callers must use the same prefix.
    /// </summary>
    private const string Prefix = "VeskaCentralServices_";

    /// <summary>Whether the player allows personalised content.</summary>
    public static bool AllowsTargeting => !IsUnderage && Runtime.Preferences.GetInteger(TargetingKey) != 0;

    /// <summary>
    /// Overrides the targeting choice without erasing it: a stored 1 has no effect while this is
    /// set.
    /// </summary>
    private static bool IsUnderage => Runtime.Preferences.GetInteger(UnderageKey) != 0;

    /// <summary>
    /// Also false while no configuration is loaded, in which case a launch shows no form.
    /// </summary>
    private static bool AsksForNotice =>
        StaticConfigController.InstanceOrNull?.Config?.constants is { ageGateAtLaunch: true };

    public static DeviceObject MakeLibrary() => new()
    {
        [Prefix + "createCentralServices"] = static arguments =>
        {
            // Reports the stored consent without being asked, so the receiver knows it from the
            // start. The message arrives in a later frame, after this call has returned its
            // handle.
            SendConsent((string)arguments[2]!);
            return (nint)1;
        },
        [Prefix + "destroy"] = Ignore,
        [Prefix + "setUserID"] = Ignore,
        // -1 means unknown.
        [Prefix + "getDeviceTier"] = static _ => -1,
        [Prefix + "getIdentityPin"] = static _ => MakePin(LocalAnalytics.GetDeviceId()),
        [Prefix + "getPrivacyResponseStatus"] = static _ => JsonUtil.ToJson(new Dictionary<string, int>
        {
            ["applyStatus"] = (int)PrivacyApplyStatus.DOES_NOT_APPLY,
        }),
        [Prefix + "triggerEvent"] = Ignore,
        [Prefix + "registerCustomActionHandler"] = Ignore,
        [Prefix + "ProfileService_updateValue"] = static arguments =>
        {
            // Without consent to targeting the value is dropped and not even logged. The first
            // argument is left out of the log.
            if (AllowsTargeting)
                Log.Debug($"Profile value {string.Join(' ', arguments.Skip(1))}");
            return null;
        },
        [Prefix + "Tags_getTag"] = static arguments => Answer(arguments, "OnTagReceived", new()
        {
            ["id"] = arguments[1],
            ["tag"] = arguments[3],
        }),
        [Prefix + "Consent_consentFormOverrides"] = Ignore,
        [Prefix + "Consent_show"] = Show,
        [Prefix + "Consent_isSettingsUIInteractable"] = static _ => IsUnderage ? 0 : 1,
        [Prefix + "Consent_isInternalTargetedAdsUIInteractable"] = static _ => IsUnderage ? 0 : 1,
        [Prefix + "Consent_isCmpConsentEnabled"] = static _ => 0,
        [Prefix + "EVS_requestPin"] = RefuseVerification,
        [Prefix + "EVS_verifyPin"] = RefuseVerification,
        [Prefix + "EVS_checkState"] = RefuseVerification,
        [Prefix + "Account_requestAccountOperation"] = LocalAccount.RequestOperation,
    };

    private static object? Ignore(object?[] arguments) => null;

    /// <summary>Returns eight digits that are always the same for an id.</summary>
    private static string MakePin(string id) => id
        .Aggregate(0L, static (pin, character) => (pin * 31 + character) % 100_000_000)
        .ToString("D8", CultureInfo.InvariantCulture);

    /// <summary>Usually shows nothing at the start of the game.</summary>
    private static object? Show(object?[] arguments)
    {
        // The order of the launch cases matters: the first applies while the notice is not
        // accepted, so the second is reached only once it is. A launch that needs no notice falls
        // through to the default, like an unknown placement.
        switch (arguments[1])
        {
            case "settings" or "update":
                // The switch starts from the effective choice, so it is off for an underage player
                // whatever is stored.
                SceneUtils.PushAndFill<ConsentForm>(
                    ScenePaths.kConsentForm, form => form.Populate(AllowsTargeting, isOn => Keep(TargetingKey, isOn)));
                break;
            case "launch" when AsksForNotice && Runtime.Preferences.GetInteger(NoticeKey) == 0:
                SceneUtils.PushAndFill<AgeGateForm>(ScenePaths.kAgeGateForm, form => form.Populate(
                    (isAccepted, isUnderage) =>
                    {
                        // Must be stored before Keep, which sends the consent at once and would
                        // otherwise report the old age flag.
                        Runtime.Preferences.SetInteger(UnderageKey, isUnderage ? 1 : 0);
                        // Declining stores 0, so the form is shown again at the next launch that
                        // asks for the notice.
                        Keep(NoticeKey, isAccepted);
                    }));
                break;
            case "launch" when AsksForNotice:
                // The notice was accepted earlier, so the stored consent is sent without opening a
                // form.
                SendConsent((string)arguments[^1]!);
                break;
            default:
                return AnswerShow("notShown");
        }
        // Sent without waiting for the player. The choice follows as a separate consent update,
        // which does not come if the consent form is closed without saving.
        return AnswerShow("shown");

        object? AnswerShow(string status) => Answer(
            arguments, "OnShowConsent", new() { ["status"] = status, ["placement"] = arguments[1] });

        // Stores first, because SendConsent reads the preferences again to build its message.
        void Keep(string key, bool isOn)
        {
            Runtime.Preferences.SetInteger(key, isOn ? 1 : 0);
            SendConsent((string)arguments[^1]!);
        }
    }

    /// <summary>
    /// Returns the request's id with the error, so the receiver can tell which request was refused.
    /// </summary>
    private static object? RefuseVerification(object?[] arguments) => Answer(arguments, "OnEVSCallback", new()
    {
        ["id"] = arguments[1],
        ["error"] = "E-mail addresses are not verified here.",
    });

    private static void SendConsent(string objectName)
    {
        // One choice feeds three of the flags below. With targeting stored as 1 and the age flag
        // as 1, all three are sent as false.
        var (allowsTargeting, asksForNotice) = (AllowsTargeting, AsksForNotice);
        DeviceBridge.Instance.SendMessage(objectName, "OnConsentUpdate", JsonUtil.ToJson(new Dictionary<string, object?>
        {
            ["doesGDPRApply"] = asksForNotice,
            ["doesAgeGateApply"] = asksForNotice,
            ["noticeAccepted"] = Runtime.Preferences.GetInteger(NoticeKey) != 0,
            ["underAge"] = IsUnderage,
            ["behavioralAdsAccepted"] = allowsTargeting,
            ["personalizationAccepted"] = allowsTargeting,
            ["appTrackingTransparencyApplies"] = true,
            ["appTrackingTransparencyAccepted"] = allowsTargeting,
        }));
    }

    /// <param name="arguments">The last one is the object that receives the response.</param>
    private static object? Answer(object?[] arguments, string method, Dictionary<string, object?> answer)
    {
        // The message is delivered in a later frame, so the calling function returns null before
        // its answer arrives.
        DeviceBridge.Instance.SendMessage((string)arguments[^1]!, method, JsonUtil.ToJson(answer));
        return null;
    }
}
