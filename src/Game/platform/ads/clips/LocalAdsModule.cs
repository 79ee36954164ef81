/*
 * Implements ads with the game's own clips and reports their progress as JSON messages to a scene
 * object. Show picks a path by ad type: interstitials play at once, while rewarded ads and the
 * noticeboard first ask the server for a ticket. A show that cannot play ends with a "showStarted"
 * message that carries an error. One that plays sends "showStarted" without an error and later a
 * single "showFinished", for which the callbacks share a ClipShow. With a ticket, a fully watched
 * clip is claimed from the server before its end is reported.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Plays clips about shops in town, one at a time. The server decides which are rewarded; without its response none is
/// played.
/// </summary>
/// <param name="front">Name of the scene object that receives the messages.</param>
internal sealed class LocalAdsModule(string front)
{
    private const string NoClip = "There is no clip just now.";
    /// <summary>
    /// Applies to clips without a ticket. With a ticket the close button is there from the start,
    /// but leaving forfeits the reward.
    /// </summary>
    private const float SecondsBeforeLeaving = 2;
    private const int MostRepeats = 3;
    private const float SecondsBetweenRepeats = 1;
    /// <summary>
    /// Longer than all attempts together: four requests of up to 5 s each and three pauses of 1 s
    /// take 23 s.
    /// </summary>
    private const float LongestWait = 25;

    /// <summary>True after the first load, as clips exist for every placement.</summary>
    public bool IsLoaded { get; private set; }

    public void Load(string type, string placement)
    {
        // Set before the message goes out, because VeskaAdsManager asks again whether an ad is
        // loaded when it handles "loadFinished".
        IsLoaded = true;
        Send(type, placement, "loadFinished");
    }

    public void Show(string type, string placement, string extra)
    {
        var show = new ClipShow(type, placement);
        if (type == VeskaAdsManager.s_interstitialAd)
            Play(show, ClipShops.TakeNext(), ticket: null);
        else if (type == VeskaAdsManager.s_offerwall)
            ShowNoticeboard(show);
        else
            Start(
                show,
                ReadCustomData(extra),
                (_, ticket) =>
                {
                    // No answer and an answer without a ticket are treated alike here, so the
                    // first argument is not needed.
                    if (ticket is null)
                        Refuse(show);
                    else
                        Play(show, ClipShops.TakeNext(), ticket);
                });
    }

    private static string? ReadCustomData(string extra) =>
        extra.Length > 0 ? AJson.ParseString(extra)["customData"] : null;

    /// <summary>Opens the noticeboard on the first call. When called from its poster, plays the clip.</summary>
    private void ShowNoticeboard(ClipShow show)
    {
        var isForEvent = show.Placement == VeskaAdsManager.EpOfferwallPlacement;
        if (isForEvent)
            SceneUtils.DisplayGenericLocalizedMessagePopup("Noticeboard:Title", "Noticeboard:NotAvailable");
        // Neither case asks the server. Only the event placement gets a popup; a feature that is
        // still locked is refused silently.
        if (isForEvent || !FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.AdQuests))
        {
            SendStart(show, NoClip);
            return;
        }
        Start(show, customData: null, (hasAnswer, ticket) =>
        {
            if (!hasAnswer)
            {
                Refuse(show);
            }
            else if (!SceneManager.Instance.IsSceneInStackOrLoading(Noticeboard.s_Path))
            {
                // Set before the scene is pushed, so that the board can already rely on it when it
                // is populated.
                Noticeboard.IsPaidToday = ticket is null;
                SceneManager.Instance.ForcePushScene(
                    Noticeboard.s_Path,
                    scene => scene.Find<Noticeboard>()!.Populate(show.Placement));
                // The error closes this request in VeskaAdsManager without pausing the game.
                // Otherwise its m_IsAdOnItsWay would stay set and block the request from the
                // poster.
                SendStart(show, "The board is only being read.");
            }
            else if (ticket is not null)
            {
                // Uses the shop on today's poster instead of TakeNext, which could pick another
                // one and advance the rotation.
                Play(show, ClipShops.OfToday, ticket);
            }
            else
            {
                MarkAsPaid();
                SendStart(show, NoClip);
            }
        });
    }

    /// <summary>Remembers it for the shop, and updates the noticeboard if it is open.</summary>
    private static void MarkAsPaid()
    {
        Noticeboard.IsPaidToday = true;
        foreach (var board in Runtime.Scenes.FindAll<Noticeboard>())
            board.UpdateOffer();
    }

    /// <param name="done">Receives whether the server has responded, and the ticket for a rewarded clip.</param>
    private static void Start(ClipShow show, string? customData, Action<bool, string?> done) =>
        SessionManager.Instance.ApiRequest(new ClipStartRequest(
            show.Type,
            show.Placement,
            customData,
            HttpUtils.IfSuccessful<ClipStartResponse>((_, response) => done(true, response.Ticket)),
            (_, _, _) => done(false, null)));

    /// <param name="ticket">Null for a clip without reward, which the player may close early.</param>
    private void Play(ClipShow show, int shop, string? ticket) =>
        DLCController.Instance.AssetLoader.LoadAsync<SceneObject>(ClipScreen.s_Path, (_, template) =>
        {
            if (template == null)
            {
                Refuse(show);
                return;
            }
            // Sent before the clip starts, so that "showStarted" precedes "showFinished".
            SendStart(show);
            var screen = template.Copy();
            Runtime.Scenes.MakeSurvivor(screen);
            screen.GetComponent<ClipScreen>()!.Play(shop, ticket is null ? SecondsBeforeLeaving : 0, wasWatched =>
            {
                // A clip without a ticket ends without an error even if the player closes it. With
                // a ticket, only a clip watched to the end is claimed.
                if (ticket is null)
                    SendEnd(show);
                else if (wasWatched)
                    HavePaid(show, ticket);
                else
                    SendEnd(show, "The clip was left.");
            });
        });

    private void HavePaid(ClipShow show, string ticket)
    {
        Finish(show, ticket, MostRepeats);
        // Input is blocked until the clip has ended, so end it even if the requests fail.
        DelayedCallbackExecutor.Instance.Add(() => GiveUp(show), LongestWait);
    }

    private void Finish(ClipShow show, string ticket, int repeats) =>
        SessionManager.Instance.ApiRequest(new ClipFinishRequest(
            ticket,
            HttpUtils.IfSuccessful<ClipFinishResponse>((_, response) => OnPaid(show, response)),
            (_, _, _) =>
            {
                if (repeats > 0)
                    DelayedCallbackExecutor.Instance.Add(
                        () => Finish(show, ticket, repeats - 1), SecondsBetweenRepeats);
                else
                    GiveUp(show);
            }));

    private void GiveUp(ClipShow show)
    {
        // Reached both when the repeats run out and when the time limit passes, possibly after the
        // clip was paid. Only the first end counts, so the error modal does not follow a success
        // or appear twice.
        if (show.IsOver)
            return;
        SendEnd(show, "The server does not answer.");
        VeskaAdsManager.Instance.ShowGivingRewardErrorModal();
    }

    private void OnPaid(ClipShow show, ClipFinishResponse response)
    {
        // Also runs for an answer that comes after GiveUp. The count and the reward are still
        // passed on, and only the second end message is suppressed.
        VeskaAdsManager.Instance.DailyRewardedAdsRemaining = response.DailyRewardedAdsAvailable;
        if (show.Type == VeskaAdsManager.s_offerwall)
            MarkAsPaid();
        // Describes only the first item. VeskaAdsManager takes the message as a cue to ask the
        // server for the payments, and does not read these values.
        if (response.Payment is { items: [var item, ..] } payment)
        {
            Send(nameof(AndroidAdvertising.AndroidAdvertisingOnRewardReceived), new Dictionary<string, object?>
            {
                ["identifier"] = payment.id,
                ["placement"] = show.Placement,
                ["advertisementType"] = show.Type,
                ["item"] = $"{item.type}",
                ["amount"] = item.quantity,
            });
        }
        SendEnd(show);
    }

    private void Refuse(ClipShow show)
    {
        SceneUtils.DisplayGenericLocalizedMessagePopup(
            "ErrorPlayingAd:Title", "ErrorPlayingAd:Body", "ErrorPlayingAd:Button");
        SendStart(show, NoClip);
    }

    /// <summary>
    /// With an error, this is the last message of a show, as VeskaAdsManager then reports the ad as
    /// finished.
    /// </summary>
    private void SendStart(ClipShow show, string? error = null) =>
        Send(show.Type, show.Placement, "showStarted", error);

    private void SendEnd(ClipShow show, string? error = null)
    {
        if (!show.IsOver)
            Send(show.Type, show.Placement, "showFinished", error);
        show.IsOver = true;
    }

    private void Send(string type, string placement, string status, string? error = null)
    {
        var message = new Dictionary<string, object?>
        {
            ["advertisementType"] = type,
            ["placement"] = placement,
            ["status"] = status,
        };
        // VeskaAdsManager tells success from failure only by whether an error is present.
        if (error is not null)
            message["error"] = new Dictionary<string, object?> { ["m"] = error };
        Send(nameof(AndroidAdvertising.AndroidAdvertisingOnPlacementEvent), message);
    }

    private void Send(string method, Dictionary<string, object?> message) =>
        DeviceBridge.Instance.SendMessage(front, method, JsonUtil.ToJson(message));

    /// <summary>
    /// Created once for each call of Show and captured by its callbacks, so that they all see the
    /// same IsOver.
    /// </summary>
    private sealed record ClipShow(string Type, string Placement)
    {
        public bool IsOver { get; set; }
    }
}
