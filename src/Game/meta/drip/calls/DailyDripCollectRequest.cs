/*
 * Posts the drip id and day number to the server and names DailyDripCollectResponse as the type of
 * the answer. Both values stay readable, so a handler can tell which day was requested.
 */
namespace Marrowick.Game;

/// <summary>Collects the gift of one day from the player's basket.</summary>
public sealed class DailyDripCollectRequest : HttpRequest
{
    public DailyDripCollectRequest(int dripId, int dayNum, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base(
            HttpMethod.kPost, "game/daily/drip/collect", false, onSuccess, onFailure,
            typeof(DailyDripCollectResponse))
    {
        (DripId, DayNum) = (dripId, dayNum);
        RequestParams["dripId"] = dripId;
        RequestParams["day"] = dayNum;
    }

    public int DripId { get; }

    public int DayNum { get; }
}
