/*
 * Turns JSON messages into events or into calls to callbacks kept for earlier requests. Consent
 * results and trigger events go to the public events and are dropped when nobody has subscribed.
 * Tag, payload, EVS and account messages carry the id of their request, by which Find fetches the
 * callback; a custom action is looked up by its name instead. A member absent from the message
 * reads as null, false or zero, while malformed JSON makes the parser throw before anything is
 * raised.
 */
namespace Marrowick.Game;

/// <summary>Handlers for messages from the library; method names must match those of the messages.</summary>
public sealed partial class NativeVeskaCentralServices
{
    public void OnShowConsent(string json)
    {
        var answer = AJson.ParseString(json);
        // Only text is wrapped in an exception, which is created here but not thrown; a missing or
        // null error gives null.
        var error = answer["error"].IsString ? new InvalidOperationException(answer["error"].AsString()) : null;
        ShowConsentReceived?.Invoke(
            new ShowConsentResult(answer["status"].AsString(), error, answer["placement"].AsString()));
    }

    public void OnConsentUpdate(string json)
    {
        var answer = AJson.ParseString(json);
        // The conversion to bool turns a missing flag into false, a number into whether it is
        // nonzero and text into whether it is nonempty.
        var status = new ConsentStatus(
            NoticeAccepted: answer["noticeAccepted"],
            UnderAge: answer["underAge"],
            PreExistingUnderAge: answer["preExistingUnderAge"],
            Teen: answer["teen"],
            BehavioralAdsAccepted: answer["behavioralAdsAccepted"],
            PersonalizationAccepted: answer["personalizationAccepted"],
            AppTrackingTransparencyApplies: answer["appTrackingTransparencyApplies"],
            AppTrackingTransparencyAccepted: answer["appTrackingTransparencyAccepted"]);
        ConsentUpdateReceived?.Invoke(new ConsentUpdateResult(
            answer["placement"],
            answer["error"],
            DoesGDPRApply: answer["doesGDPRApply"],
            DoesCCPAApply: answer["doesCCPAApply"],
            DoesAgeGateApply: answer["doesAgeGateApply"],
            status));
    }

    public void OnShowTriggerEvent(string json) => TriggerEventShown?.Invoke(AJson.ParseString(json)["event"]);

    public void OnDismissTriggerEvent(string json) => TriggerEventDismissed?.Invoke(AJson.ParseString(json)["event"]);

    public void OnTagReceived(string json)
    {
        var answer = AJson.ParseString(json);
        // A numeric id such as 7 converts to the text 7, the form MakeId produces. An unknown or
        // missing id finds no callback, and the message is ignored.
        Find(m_TagDelegates, answer["id"])?.Invoke(answer["tag"], answer["tagMetadata"]);
    }

    public void OnPayloadReceived(string json)
    {
        var answer = AJson.ParseString(json);
        Find(m_PayloadDelegates, answer["id"])?.Invoke(new PayloadResult(
            answer["tagName"], answer["payloadName"], answer["payloadMetadata"], answer["payloadPath"]));
    }

    public void OnEVSCallback(string json)
    {
        var answer = AJson.ParseString(json);
        Find(m_EVSDelegates, answer["id"])?.Invoke(answer["state"], answer["error"]);
    }

    public void OnAccountCallback(string json)
    {
        var answer = AJson.ParseString(json);
        // A missing code becomes 0, and the cast does not check that the number is a defined
        // member.
        Find(m_AccountDelegates, answer["id"])?.Invoke(new AccountStatus(
            answer["status"],
            (AccountStatus.ErrorCode)answer["code"].AsInt32(),
            answer["error"],
            ReadTexts(answer["extra"])));
    }

    /// <exception cref="InvalidOperationException">The action has no handler.</exception>
    public void OnCustomAction(string json)
    {
        var answer = AJson.ParseString(json);
        var action = answer["action"].AsString();
        var handler = Find(m_CustomActionHandlers, action)
            ?? throw new InvalidOperationException($"No handler for {action}");
        // Data of {"a":"x","b":1} reaches the handler as the single entry a; data with only
        // non-text members gives an empty dictionary, not null.
        handler(new CustomAction(action, ReadTexts(answer["data"])));
    }

    /// <summary>Skips members that are not strings. Returns null when there are no members.</summary>
    private static Dictionary<string, string>? ReadTexts(JsonResult members) =>
        members is { IsObject: true, Count: > 0 }
            ? members.AsDictionary()
                .Where(static member => member.Value.IsString)
                .ToDictionary(static member => member.Key, static member => member.Value.AsString()!)
            : null;
}
