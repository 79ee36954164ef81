namespace Marrowick.Game;

/// <summary>Reports that the player has seen the delivery on this day.</summary>
public sealed class ShowRequest : ADeliveryRequest, IHttpNetworkProgress
{
    public ShowRequest(int day, SuccessHandler? onSuccess, FailureHandler? onFailure)
        : base("show", onSuccess, onFailure)
    {
        Day = day;
        RequestParams["day"] = day;
    }

    public int Day { get; }

    public bool GetCanShow() => false;
}
