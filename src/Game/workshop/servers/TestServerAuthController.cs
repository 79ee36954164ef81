/*
 * Sends single server requests by hand and shows each response as text in a label. Created binds
 * the buttons and fetches the client that the handlers share, and each request carries a
 * completion callback that ends in Show. Order matters for config, which needs the URL that an
 * init response stores in m_ConfigUrl. Init and config also use part of their response, while the
 * other callbacks only display it.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Buttons for the server's main requests, with their responses.</summary>
public sealed class TestServerAuthController : Component
{
    private const int BoostId = 1;

    /// <summary>
    /// Shared by level init, start and finish, so that the three buttons act on the same level.
    /// </summary>
    private static readonly LevelPath s_Level = new(1, 1, 1);

    [Authored] internal ButtonAdv initButton;
    [Authored] internal ButtonAdv loginButton;
    [Authored] internal ButtonAdv configButton;
    [Authored] internal ButtonAdv levelInitButton;
    [Authored] internal ButtonAdv levelStartButton;
    [Authored] internal ButtonAdv levelFinishButton;
    [Authored] internal ButtonAdv questCurrentButton;
    [Authored] internal Label serverResponseField = null!;

    /// <summary>
    /// Empty until an init response supplies a URL. OnConfigClicked sends nothing while it is
    /// empty.
    /// </summary>
    private string m_ConfigUrl = "";
    private BaseHttpClient m_MarrowickApiClient = null!;

    /// <summary>Called when the scene is closed, because the session has changed.</summary>
    public void RestartGame() => HttpUtils.RestartGame();

    public void OnInitClicked() => m_MarrowickApiClient.Execute(new InitRequest(
        LocalDevSettingsController.GetCurrentAppVersion(), LocalSaveManager.Instance.SelectedLanguage,
        InitHttpController.ClientKind, PlatformUtils.GetPlatformIdForServer(), OnInitCallComplete, null, isSync: false));

    public void OnLoginClicked()
    {
        // The session will belong to the player named in the response.
        m_MarrowickApiClient.SessionSecurityProcessor?.SetPlayerId("");
        m_MarrowickApiClient.Execute(new LoginRequest("", OnLoginCallComplete, null));
    }

    public void OnConfigClicked()
    {
        if (m_ConfigUrl.Length == 0)
        {
            DebugUtils.LogError("You can't call config, need to call init first to get configUrl");
            return;
        }
        m_MarrowickApiClient.Execute(new StaticConfigRequest(
            m_ConfigUrl, "1", LocalDevSettingsController.GetCurrentAppVersion(), PlatformUtils.GetPlatformIdForServer(),
            OnConfigCallComplete, null));
    }

    public void OnLevelInitClicked() => m_MarrowickApiClient.Execute(new LevelInitRequest(
        s_Level, Level.LevelType.story, null, OnLevelInitComplete, null));

    public void OnLevelStartClicked() => m_MarrowickApiClient.Execute(new LevelStartRequest(
        s_Level, [BoostId], null, false, OnLevelStartComplete, null));

    /// <summary>
    /// Sends no request itself: it selects the level through LevelSelectionController, so nothing
    /// is written to the response label from here.
    /// </summary>
    public void OnLevelFinishClicked() => LevelSelectionController.Instance.SelectLevelPath(s_Level);

    public void OnQuestCurrentClicked() => m_MarrowickApiClient.Execute(new QuestsCurrentRequest(
        false, OnQuestCurrentComplete, null));

    public void OnInitCallComplete(HttpRequest request, HttpResponse response)
    {
        // A response of another type, or one without InitInfo or a URL, yields an empty string.
        // That also drops the URL of an earlier init, so config is blocked until another init
        // supplies one.
        m_ConfigUrl = (response as InitResponse)?.InitInfo?.staticDataUrl ?? "";
        Show(response);
    }

    public void OnLoginCallComplete(HttpRequest request, HttpResponse response) => Show(response);

    public void OnConfigCallComplete(HttpRequest request, HttpResponse response)
    {
        // The cast throws for a response of another type, before Show can run. The result goes to
        // the shared controller, so the effect reaches beyond this screen.
        StaticConfigController.Instance.Init((StaticConfigResponse)response);
        Show(response);
    }

    public void OnLevelInitComplete(HttpRequest request, HttpResponse response) => Show(response);

    public void OnLevelStartComplete(HttpRequest request, HttpResponse response) => Show(response);

    public void OnLevelFinishComplete(HttpRequest request, HttpResponse response) => Show(response);

    public void OnQuestCurrentComplete(HttpRequest request, HttpResponse response) => Show(response);

    protected override void Created()
    {
        initButton.Bind(OnInitClicked);
        loginButton.Bind(OnLoginClicked);
        configButton.Bind(OnConfigClicked);
        levelInitButton.Bind(OnLevelInitClicked);
        levelStartButton.Bind(OnLevelStartClicked);
        levelFinishButton.Bind(OnLevelFinishClicked);
        questCurrentButton.Bind(OnQuestCurrentClicked);
        m_MarrowickApiClient = HttpUtils.GetMarrowickApiHttpClient(false);
    }

    private void Show(HttpResponse response)
    {
        // A response can arrive after the view is gone, and is then dropped.
        if (this != null)
            serverResponseField.Text = response.ToString();
    }
}
