/*
 * Plays the game against a local server in one process and checks what the player owns after
 * outages, lost answers and restarts. The constructor starts the server first, which enters its
 * address in m_Servers, and then a game that logs in to it. Both run on m_Time and keep their
 * files below m_Folder, so a later game or server is built on the folders of the one before. Win
 * notes in m_AfterWin what the balance must become, and the tests compare that with Balance.
 * Dispose fails a test whose errors or server log lines are still there, so expected ones must be
 * taken out first.
 */
using System.Net;
using Marrowick.Desktop;
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;
using Marrowick.Protocol;

namespace Marrowick.Server.Tests;

/// <summary>Tests the real game with the real server, on one clock.</summary>
public sealed class GameTests : IDisposable
{
    private static readonly string s_Shipped = Path.Combine(AppContext.BaseDirectory, "content");

    private readonly string m_Folder = Directory.CreateTempSubdirectory("marrowick-").FullName;
    private readonly DrivenTime m_Time = new();
    /// <summary>
    /// StartServer overwrites the one entry for the host, so it points to the server that was
    /// started last, even after that one is disposed.
    /// </summary>
    private readonly Dictionary<string, IPEndPoint> m_Servers = [];
    private readonly LogList m_ServerLog = new();

    /// <summary>Fixed seed, so that every run has the same guests.</summary>
    private readonly Random m_Chance = new(5);

    private readonly List<string> m_Errors = [];
    private LocalServer m_Server;
    /// <summary>
    /// Set by Win even if the server could not be reached, so a test must call Win before it
    /// compares with this.
    /// </summary>
    private (int Coins, int Stars) m_AfterWin;
    private GameRun m_Game;

    public GameTests()
    {
        // Subscribed before anything starts, so an error that is merely logged during the start
        // also fails the test in Dispose.
        Log.OpenBook().Written += (level, text) =>
        {
            if (level == LogLevel.Error)
                m_Errors.Add(text);
        };
        // The server has to come first: StartGame asserts that the login works, and that needs the
        // address which StartServer enters.
        m_Server = StartServer();
        m_Game = StartGame();
    }

    private static PlayerDataController Player => PlayerDataController.Instance;

    private static (int Coins, int Stars) Balance => (Player.GetCurrencyBalance(1), Player.GetCurrencyBalance(7));

    /// <summary>
    /// The folder can go only after game and server have let go of it. The assertions come last, so
    /// a failing one leaves nothing behind.
    /// </summary>
    public void Dispose()
    {
        m_Game.Dispose();
        m_Server.Dispose();
        Directory.Delete(m_Folder, recursive: true);
        Assert.Empty(m_Errors);
        Assert.Empty(m_ServerLog.Lines);
    }

    [Fact]
    public void What_was_won_is_there_at_the_next_start()
    {
        Assert.True(m_Game.ShowLevel(1));
        Assert.True(m_Game.StartLevel(1));
        Assert.Equal(25, Player.GetEnergyAmount(EnergyType.Standard, false));
        Assert.True(Win());
        Assert.Equal(m_AfterWin, Balance);
        Assert.True(Player.IsFiniteLevelUnlocked(1, 1, 2));

        RestartGame();

        Assert.Equal(m_AfterWin, Balance);
        Assert.True(Player.IsFiniteLevelUnlocked(1, 1, 2));
    }

    [Fact]
    public void A_win_that_the_server_did_not_hear_of_is_paid_once_when_it_is_back()
    {
        Assert.True(m_Game.StartLevel(1));
        m_Server.Dispose();
        // The report finds no server, so Win answers false, but m_AfterWin is already worked out
        // from the balance before and the coins reported.
        Assert.False(Win());
        m_Server = StartServer();

        m_Game.Tap("Try again");
        m_Game.Settle();

        Assert.Equal(m_AfterWin, Balance);
        // A new game has to arrive at the same balance, so the payment does not just show in the
        // running one.
        RestartGame();
        Assert.Equal(m_AfterWin, Balance);
    }

    [Fact]
    public void What_the_server_did_though_its_answer_was_lost_is_charged_and_paid_once()
    {
        // From here on the server carries out a call at the first attempt, but the game hears of
        // it only at the second.
        LoseAnswers();
        Assert.False(m_Game.StartLevel(1));
        HttpUtils.Retry();
        m_Game.Settle();
        // The start was sent twice, and a second charge would make this differ from the 25 that an
        // undisturbed start leaves.
        Assert.Equal(25, Player.GetEnergyAmount(EnergyType.Standard, false));
        Assert.False(Win());
        HttpUtils.Retry();
        m_Game.Settle();
        Assert.Equal(m_AfterWin, Balance);

        RestartGame();
        Assert.Equal(m_AfterWin, Balance);
    }

    [Fact]
    public void Whoever_gives_up_waiting_neither_pays_for_nothing_nor_loses_what_he_has_won()
    {
        LoseAnswers();
        Assert.False(m_Game.StartLevel(1));
        HttpUtils.Ignore();
        // This call loses its first answer too, hence false although nothing is wrong with the
        // level.
        Assert.False(m_Game.ShowLevel(1));
        HttpUtils.Retry();
        m_Game.Settle();
        Assert.False(m_Game.StartLevel(1));
        HttpUtils.Retry();
        m_Game.Settle();
        // Two starts were asked for, one given up and one retried, yet the energy is that of a
        // single start.
        Assert.Equal(25, Player.GetEnergyAmount(EnergyType.Standard, false));

        Assert.False(Win());
        HttpUtils.Ignore();
        // After giving up, the win is not in the balance yet. It arrives with the next start, once
        // that has been retried.
        Assert.Equal(100, Player.GetCurrencyBalance(1));
        Assert.False(m_Game.StartLevel(1));
        HttpUtils.Retry();
        m_Game.Settle();
        Assert.Equal(m_AfterWin, Balance);
    }

    [Fact]
    public void A_win_is_paid_at_the_next_start_when_the_game_has_ended_before()
    {
        Assert.True(m_Game.StartLevel(1));
        m_Server.Dispose();
        Assert.False(Win());
        m_Game.Dispose();
        m_Server = StartServer();

        // The server was not told of the win before the first game ended, so the report has to
        // come from this second game on the same folders.
        m_Game = StartGame();
        m_Game.Settle();

        Assert.Equal(m_AfterWin, Balance);
        Assert.True(m_Game.StartLevel(2));
    }

    [Fact]
    public void A_refused_call_does_not_hold_up_those_after_it()
    {
        Assert.False(m_Game.StartLevel(2));
        // A refusal leaves one line in the server's log and one error in the game's. Both are
        // taken out here because Dispose wants them empty.
        Assert.Contains("locked", Assert.Single(m_ServerLog.Take()));
        Assert.Single(m_Errors);
        m_Errors.Clear();
        HttpUtils.Ignore();

        Assert.True(m_Game.StartLevel(1));
    }

    [Fact]
    public void A_start_without_a_server_goes_on_when_it_is_there()
    {
        var share = 0f;
        m_Game.Dispose();
        m_Server.Dispose();
        // The first week of June has other music.
        m_Time.SetDate(m_Time.UtcDate.AddDays(7));
        // StartGame would not do, as it asserts a login that cannot work without a server.
        m_Game = NewGame();
        m_Game.Stepped += Watch;
        m_Game.Open();
        // The game needs the server, so giving up shows the question again.
        m_Game.Tap("Later");
        m_Game.Wait(seconds: 1);
        Assert.NotNull(Runtime.Scenes.Find<FillBar>());
        m_Game.Tap("Later");
        m_Game.Settle();
        m_Game.Await("Try again");
        m_Server = StartServer();

        m_Game.Tap("Try again");
        m_Game.Await("Play");
        m_Game.Wait(seconds: 0.5);

        // The restart below may begin with an emptier bar, which Watch would report as going back.
        m_Game.Stepped -= Watch;
        Assert.Equal(1, share);
        Assert.Equal(MusicManager.MusicState.LandingScreenIntro, MusicManager.Instance.CurrentMusicState);
        // Another music is set first, so that the landing music after the restart cannot be left
        // over from before.
        MusicManager.Instance.PlayMusicState(MusicManager.MusicState.VenuePaused);
        HttpUtils.RestartGame();
        Assert.Equal("event:/music/map/landing", MusicManager.Instance.CurrentMusicEventName);
        m_Game.Await("Play");
        m_Game.Wait(seconds: 0.5);
        Assert.Single(Runtime.Scenes.FindAll<MarrowickApplicationController>());

        // The progress bar never goes back.
        void Watch()
        {
            if (Runtime.Scenes.Find<FillBar>(withInactive: true) is not { } bar)
                return;
            // With 0.4 seen before, 0.3 fails and 0.4 or 0.7 passes. The upper bound also catches
            // a bar that is more than full.
            Assert.InRange(bar.Share, share, 1);
            share = bar.Share;
        }
    }

    [Theory]
    [InlineData("bundle_base")]
    [InlineData("bundle_audio_music")]
    public void The_band_begins_to_play_when_its_file_is_mended(string damaged)
    {
        m_Game.Dispose();
        var content = Directory.CreateDirectory(Path.Combine(m_Folder, "content")).FullName;
        // Links stand in for the shipped files, so that one can be taken away for this game
        // without touching the build's own. Deleting a link leaves its target alone.
        foreach (var shipped in Directory.GetFiles(s_Shipped))
            File.CreateSymbolicLink(Path.Combine(content, Path.GetFileName(shipped)), shipped);
        var file = Path.Combine(content, damaged);
        File.Delete(file);
        m_Game = NewGame(content);
        m_Game.Open();

        m_Game.Tap("Later");
        m_Game.Wait(seconds: 2);
        Assert.Contains(Runtime.Scenes.FindAll<Button>(), static button => button.SceneObject.Name == "Play");
        Assert.Null(MusicManager.Instance.CurrentMusicEvent);
        Assert.Single(m_Errors, error => error.Contains($"{damaged} cannot be opened", StringComparison.Ordinal));
        m_Errors.Clear();

        // The file appears while the game is running, and the music has to start without a restart
        // or a tap.
        File.Copy(Path.Combine(s_Shipped, damaged), file);
        m_Game.Wait(seconds: 2);
        Assert.NotNull(MusicManager.Instance.CurrentMusicEvent);
    }

    [Theory]
    [InlineData(PayloadFormat.kProto, "NOT_YET_DEFINED")]
    [InlineData(PayloadFormat.kFlat, "/api/game/texts/de")]
    public void The_first_call_is_answered_in_its_own_format(PayloadFormat format, string localeFile)
    {
        InitInfo? info = null;
        var request = new InitRequest(
            "1.0.0",
            "de-AT",
            "test",
            "android",
            (_, response) => info = ((InitResponse)response).InitInfo,
            null,
            isSync: false,
            format);

        SessionManager.Instance.ApiRequest(request, ignoreTimeout: true);
        m_Game.Until(() => info is not null);

        // Only this value depends on the format. The others are compared with what the session
        // already holds.
        Assert.Equal(localeFile, info!.localeFile);
        Assert.Equal(SessionManager.Instance.StaticConfigUrl, info.staticDataUrl);
        Assert.Equal(SessionManager.Instance.StaticDataVersion, info.currentStaticDataVersion);
        Assert.Equal(SessionManager.Instance.AssetBaseUrl, info.baseAssetUrl);
        Assert.Equal(60, info.inactivityTimeoutMinutes);
        // Both times are in milliseconds, so they may lie ten seconds apart.
        Assert.InRange(Math.Abs(info.serverTime - ServerTimeController.Instance.GetServerTimeMS()), 0, 10_000);
    }

    /// <summary>
    /// The new client takes over the security processor of the present one, so this has to be
    /// called after the login.
    /// </summary>
    private static void LoseAnswers() => HttpController.Instance.SetClient(Endpoint.kMarrowickApi, new BadLine
    {
        SessionSecurityProcessor = SessionManager.GetClient().SessionSecurityProcessor,
    });

    /// <returns>Whether the server has answered.</returns>
    private bool Win()
    {
        // The balance must be read before the level is finished, because finishing may already
        // pay. Tuple elements are evaluated from left to right, which keeps that order.
        var (before, isTaken) = (Balance, m_Game.FinishLevel(parties: 9));
        // From 100 coins and 5 stars, a report of 90 coins leads to 190 coins and 8 stars.
        m_AfterWin = (before.Coins + m_Game.ReportedCoins, before.Stars + 3);
        return isTaken;
    }

    private LocalServer StartServer()
    {
        // Each server gets the same folder, so one that is started after an outage finds what the
        // last one stored. Ids are 32 hexadecimal digits from the seeded generator, and thus
        // depend on how many were drawn before.
        var server = LocalServer.Start(new ServerOptions
        {
            Folder = Path.Combine(m_Folder, "server"),
            Time = new EngineTime(m_Time),
            Log = m_ServerLog,
            NewId = () => $"{m_Chance.NextInt64():x16}{m_Chance.NextInt64():x16}",
        });
        m_Servers[ServerAddress.Host] = server.EndPoint;
        return server;
    }

    private void RestartGame()
    {
        m_Game.Dispose();
        m_Game = StartGame();
    }

    /// <param name="shipped">Folder of the shipped files; null for those of this build.</param>
    private GameRun NewGame(string? shipped = null) => new(new RunOptions
    {
        Folders = new Folders(Path.Combine(m_Folder, "game"), Path.Combine(m_Folder, "cache"), shipped ?? s_Shipped),
        Time = m_Time,
        Servers = m_Servers,
    });

    private GameRun StartGame()
    {
        var game = NewGame();
        Assert.True(game.LogIn());
        return game;
    }

    /// <summary>Drops the first answer to each call.</summary>
    private sealed class BadLine() : LibraryHttpClient(ServerAddress.Api)
    {
        protected override WebExchange? Transmit(WebCall call, Action<WebAnswer?> answered)
        {
            // The call itself goes out unchanged, so the server acts on it. At attempt 1 the
            // answer is replaced by null, at attempt 2 it is passed on.
            var isHeard = RequestInFlight!.NumAttempts > 1;
            return base.Transmit(call, answer => answered(isHeard ? answer : null));
        }
    }
}
