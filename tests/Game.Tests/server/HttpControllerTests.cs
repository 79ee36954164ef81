namespace Marrowick.Game.Tests;

public sealed class HttpControllerTests : GameTest
{
    [Theory]
    [InlineData(false, false, 1)]
    [InlineData(true, false, 0)]
    [InlineData(false, true, 0)]
    public void The_player_is_told_once_that_he_has_to_wait(bool isSilent, bool isHidden, int told)
    {
        _ = new ServerDouble();
        var events = 0;
        GameEventManager.AddObserver<TooLongNetworkCallInProgressEvent>(_ => events++);
        SessionManager.Instance.ApiRequest(new HttpRequest(HttpMethod.kPost, "a", true, null, null));
        SessionManager.Instance.ApiRequest(
            isHidden ? new Hidden() : new HttpRequest(HttpMethod.kPost, "b", isSilent, null, null));
        Step(58);
        Assert.Equal(0, events);
        Step(60);
        Assert.Equal(told, events);
    }

    [Theory]
    [InlineData("http://x/api/game/venue/level/start?a=b", 500, "", "game_venue_level_start_code_InternalServerError")]
    [InlineData("http://x/api//game/_a-b/1/c", -1, "no Payload Security", "_game__ab_code_NoResponse_security")]
    [InlineData("http://x/other", 799, "", "_code_799")]
    [InlineData("http://x/api/a", -7, "", "a_code_Negative7")]
    public void Failures_are_reported_by_path_and_status(string url, int code, string message, string name) =>
        Assert.Equal($"LibraryHttpClient.{name}", BaseHttpClient.FormatResponseMethodName(url, code, message));

    private sealed class Hidden() : HttpRequest(HttpMethod.kPost, "b", false, null, null), IHttpNetworkProgress
    {
        public bool GetCanShow() => false;
    }
}
