/*
 * Moves the player in and out of teams, and a team in and out of leagues, through debug requests.
 * Opening the modal or pressing refresh clears the display and asks the server for the current
 * state, which fills the team field and one row per event league. A successful change triggers the
 * same refresh instead of editing the display, so the modal shows what the server reports. The
 * callbacks check that the modal still exists, since it can be closed while a request runs.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows and changes the player's team and its leagues.</summary>
public sealed class SocialTeamCheatsModal : Component
{
    [Authored] internal InputField m_TeamIdTxt = null!;
    [Authored] internal InputField m_LeagueIdTxt = null!;
    [Authored] internal CanvasTransform m_LeagueScrollerContentRect = null!;
    [Authored] internal SceneObject m_LeagueSlotPrefab = null!;

    public static void Show() => SceneManager.Instance.PushScene(ScenePaths.kSocialTeamCheatsModal);

    public void OnCloseButtonPressed() =>
        SceneManager.Instance.PopScene(SceneObject.Scene, allowWhenTransitioning: true);

    public void OnRefreshAllButtonPressed() => RefreshInfo();

    public void OnAddToTeamIdButtonPressed() =>
        SendPlayer(CsPlayerTeamRequest.Type.AddToTeam, "Add to social team failed!");

    public void OnRemoveFromTeamIdButtonPressed() =>
        SendPlayer(CsPlayerTeamRequest.Type.RemoveFromTeam, "Remove from social team failed!");

    public void OnAddToLeagueIdButtonPressed() =>
        SendTeam(CsTeamLeagueRequest.Type.AddToLeague, "Add social team to league failed!");

    public void OnRemoveFromLeagueIdButtonPressed() =>
        SendTeam(CsTeamLeagueRequest.Type.RemoveFromLeague, "Remove social team from league failed!");

    protected override void Started() => RefreshInfo();

    /// <summary>
    /// The player comes from the current session; only the team id is taken from the input field.
    /// </summary>
    private void SendPlayer(CsPlayerTeamRequest.Type type, string failure) =>
        SessionManager.Instance.ApiRequest(new CsPlayerTeamRequest(
            type, SessionManager.Instance.PlayerId, m_TeamIdTxt.Text, RefreshInfoIfOpen, AlertOf(failure)));

    /// <summary>
    /// Acts on the team id in the input field, which can be edited and need not be the player's own
    /// team.
    /// </summary>
    private void SendTeam(CsTeamLeagueRequest.Type type, string failure) =>
        SessionManager.Instance.ApiRequest(new CsTeamLeagueRequest(
            type, m_TeamIdTxt.Text, m_LeagueIdTxt.Text, RefreshInfoIfOpen, AlertOf(failure)));

    /// <summary>
    /// Builds a handler that remembers its title, so that each request can name the action that
    /// failed.
    /// </summary>
    private FailureHandler AlertOf(string title) => (_, responseCode, responseMessage) =>
    {
        if (Live.Exists(this))
            SceneUtils.DisplayGenericMessagePopup(title, $"Response code: {responseCode} Message: {responseMessage}");
    };

    private void RefreshInfoIfOpen(HttpRequest request, HttpResponse response)
    {
        if (Live.Exists(this))
            RefreshInfo();
    }

    private void RefreshInfo()
    {
        ClearDisplayedInfo();
        SessionManager.Instance.ApiRequest(new DebugTeamStatusRequest(
            HttpUtils.IfSuccessful<DebugTeamStatusResponse>((_, response) =>
            {
                if (Live.Exists(this))
                    HandleTeamStatusResponse(response);
            }),
            (_, responseCode, responseMessage) =>
            {
                if (Live.Exists(this))
                    SceneUtils.DisplayGenericMessagePopup(
                        "Refresh social team info failed!",
                        $"\nResponse code: {responseCode}\nResponse message: {responseMessage}");
            }));
    }

    private void ClearDisplayedInfo()
    {
        // Copied to an array, because destroying a row may change the children while they are
        // being walked.
        foreach (var row in m_LeagueScrollerContentRect.SceneObject.Children.ToArray())
            row.Destroy();
        m_TeamIdTxt.Text = "Querying...";
    }

    private void HandleTeamStatusResponse(DebugTeamStatusResponse response)
    {
        m_TeamIdTxt.Text = response.TeamId ?? "";
        // The index picks the shade of a row, and the height is the running total that places it.
        // Three rows of height 80 would sit at y 0, −80 and −160, and the content would become 240
        // high.
        var (index, height) = (0, 0f);
        foreach (var (eventId, leagueId) in response.EventLeagues)
        {
            var row = m_LeagueSlotPrefab.CopyUnder(m_LeagueScrollerContentRect.SceneObject);
            var slot = row.GetComponent<SocialTeamCheatsModal_LeagueSlot>()!;
            ((CanvasTransform)row.Transform).AnchoredPosition = new Vector2(0, -height);
            slot.Populate($"{eventId}", leagueId, index++);
            // Activated after it is placed and filled, so a row copied from an inactive prefab
            // does not appear half ready.
            row.IsActive = true;
            height += slot.GetSize().Y;
        }
        m_LeagueScrollerContentRect.SetSize(Axis.Vertical, height);
    }
}
