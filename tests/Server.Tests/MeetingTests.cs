/*
 * Runs the real game client against a test server in one process, and checks that repeated calls
 * neither charge nor pay twice. BadLine drops answers, Run steps the game and decides what the
 * player does about each loss, and m_Told and m_Errors collect what the game reports. Each call
 * only takes effect during the Run that follows it, so the two belong together.
 */
using System.Net;
using Marrowick.Engine;
using Marrowick.Game;
using Marrowick.Protocol;

namespace Marrowick.Server.Tests;

/// <summary>The game itself and its server, over a line that loses every answer once.</summary>
public sealed class MeetingTests : ServerTest
{
    private const int Coins = 1;

    private static readonly Game.LevelPath s_First = new(1, 1, 1);

    private readonly List<string> m_Errors = [];
    private readonly List<string> m_Told = [];
    private readonly EngineHost m_Game;

    public MeetingTests()
    {
        // Subscribed before the host is created, so that errors during its start are collected
        // too.
        Engine.Log.OpenBook().Written += (level, text) =>
        {
            if (level == Engine.LogLevel.Error)
                m_Errors.Add(text);
        };
        m_Game = new EngineHost(new HostOptions
        {
            Servers = new Dictionary<string, IPEndPoint> { [ServerAddress.Host] = Server.EndPoint },
            StartHooks = StartHooks.InOrder,
        });
        HttpController.Instance.SetClient(Endpoint.kMarrowickApi, new BadLine());
    }

    private static LevelConfigController Calls => LevelConfigController.Instance;

    private static PlayerDataController Player => PlayerDataController.Instance;

    public override void Dispose()
    {
        // The game goes first, while the server that it talks to still exists.
        m_Game.Dispose();
        base.Dispose();
    }

    [Fact]
    public void A_shift_is_charged_and_paid_once()
    {
        LogIn();
        Calls.CallLevelInit(s_First, Level.LevelType.story, null, null, null);
        Run();
        Calls.CallLevelStart(s_First, null, null, null, null);
        Run();
        Clock.Advance(61);
        FinishLevel(coins: 3);
        Run();
        // A new player has 100 coins, and the shift adds 3, although its report reached the server
        // twice.
        Assert.Equal(103, Player.GetCurrencyBalance(Coins));

        // After a restart the balance comes from the server, which shows that both sides agree.
        HttpUtils.RestartGame();
        LogIn();
        Assert.Equal(103, Player.GetCurrencyBalance(Coins));
        Assert.Equal(25, Player.GetEnergyAmount(EnergyType.Standard, false));
        Assert.Equal(["here", "finished True", "here"], m_Told);
        Assert.Empty(m_Errors);
        Assert.Empty(Log.Lines);
    }

    [Fact]
    public void A_player_who_gives_up_waiting_neither_pays_for_nothing_nor_loses_what_he_has_earned()
    {
        LogIn();
        Calls.CallLevelStart(s_First, null, null, null, null);
        // The server has handled this start, but the player ignores the lost answer. The energy
        // must still be 25 after the second start, as in the test with a single one.
        Run(HttpUtils.Ignore);
        Calls.CallLevelInit(s_First, Level.LevelType.story, null, null, null);
        Run();
        Calls.CallLevelStart(s_First, null, null, null, null);
        Run();
        Assert.Equal(25, Player.GetEnergyAmount(EnergyType.Standard, false));

        Clock.Advance(61);
        FinishLevel(coins: 3);
        Run(HttpUtils.Ignore);
        // The game has not heard of the payment yet. The next start brings the balance up to 103.
        Assert.Equal(100, Player.GetCurrencyBalance(Coins));
        Calls.CallLevelStart(s_First, null, null, null, null);
        Run();
        Assert.Equal(103, Player.GetCurrencyBalance(Coins));
        Assert.Equal(["here", "finished False"], m_Told);
        Assert.Empty(m_Errors);
    }

    private void LogIn()
    {
        StaticConfigHttpController.Instance.RequestConfig(isThere => m_Told.Add(isThere ? "here" : "missing"));
        Run();
    }

    /// <summary>
    /// Builds the result that the game would have after play: an entity with the level's statistics
    /// and the finished flag. Both must be set before FinishCurrentLevel reads them.
    /// </summary>
    private void FinishLevel(int coins)
    {
        var level = Contexts.sharedInstance.game;
        level.CreateEntity().AddComponent(
            GameComponentsLookup.LevelStats,
            new LevelStatsComponent { coinsCollected = coins, partyIndexReached = 1, playTime = 60 });
        Player.StatsController.Stats.Finished = true;
        Calls.FinishCurrentLevel(level, isTaken => m_Told.Add($"finished {isTaken}"));
    }

    /// <summary>Long enough for a whole start, with a player who never gives up.</summary>
    private void Run() => Run(HttpUtils.Retry);

    /// <param name="choose">What the player does about a lost answer.</param>
    private void Run(Action choose)
    {
        // Steps a fixed number of frames, whether or not the calls are done earlier. The choice is
        // made after each step, as soon as a retry is possible.
        for (var frame = 0; frame < 100; frame++)
        {
            m_Game.Step();
            if (HttpUtils.CanRetry)
                choose();
        }
    }

    private sealed class BadLine() : LibraryHttpClient(ServerAddress.Api)
    {
        protected override WebExchange? Transmit(WebCall call, Action<WebAnswer?> answered)
        {
            // Read before sending, because the answer arrives later. The first attempt still
            // reaches the server, and only its answer is replaced by null; from the second attempt
            // on, answers pass through.
            var isHeard = RequestInFlight!.NumAttempts > 1;
            return base.Transmit(call, answer => answered(isHeard ? answer : null));
        }
    }
}
