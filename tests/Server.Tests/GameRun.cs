using System.Net;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Server.Tests;

/// <summary>
/// The game itself without a window, from its start to its end. What happens in a shift is made up; all calls are the
/// game's own.
/// </summary>
internal sealed class GameRun : IDisposable
{
    /// <summary>Ten seconds.</summary>
    private const int MostFrames = 10 * Engine.Clock.FrameRate;

    private readonly DrivenTime m_Time;
    private readonly EngineHost m_Host;

    /// <param name="folder">Where it keeps its own files.</param>
    /// <param name="shipped">Where those lie that come with it, unless they are those of this build.</param>
    public GameRun(
        string folder, DrivenTime time, IReadOnlyDictionary<string, IPEndPoint> servers, string? shipped = null)
    {
        m_Time = time;
        m_Host = new EngineHost(new HostOptions
        {
            Time = time,
            Folders = new Folders(folder, Path.Combine(folder, "cache"), shipped ?? Shipped),
            Servers = servers,
            Assemblies = [typeof(GameScenes).Assembly],
            StartHooks = StartHooks.InOrder,
        });
    }

    public static string Shipped { get; } = Path.Combine(AppContext.BaseDirectory, "content");

    public static PlayerDataController Player => PlayerDataController.Instance;

    private static LevelConfigController Calls => LevelConfigController.Instance;

    public void Dispose() => m_Host.Dispose();

    public void Open(string scene) => m_Host.Scenes.Load(scene);

    /// <summary>Taps on a button as soon as it is there.</summary>
    /// <param name="name">The English word on it.</param>
    /// <param name="watch">Called after each frame until then.</param>
    public void Tap(string name, Action? watch = null)
    {
        Button? button = null;
        for (var frames = 0; button is null; frames++)
        {
            if (frames == MostFrames)
                throw new TimeoutException($"There is no button \"{name}\".");
            m_Host.Step();
            watch?.Invoke();
            button = m_Host.Scenes.FindAll<Button>().FirstOrDefault(found => found.SceneObject.Name == name);
        }
        // What comes up is still growing.
        new InputScript(["wait 0.5", $"tap {button.Transform.Position.X} {button.Transform.Position.Y}"]).Play(m_Host);
    }

    public void Wait(double seconds)
    {
        for (var frames = seconds * Engine.Clock.FrameRate; frames > 0; frames--)
            m_Host.Step();
    }

    /// <summary>All that happens before the first picture. Answers whether it has worked.</summary>
    public bool Start() => Await(done => StaticConfigHttpController.Instance.RequestConfig(isLoaded => done(isLoaded)));

    public bool ShowLevel(int id) => Await(done => Calls.CallLevelInit(
        new Game.LevelPath(1, 1, id), Level.LevelType.story, null, (_, _) => done(true), (_, _, _) => done(false)));

    public bool StartLevel(int id) => Await(done => Calls.CallLevelStart(
        new Game.LevelPath(1, 1, id), null, null, (_, _) => done(true), (_, _, _) => done(false)));

    /// <summary>Plays the level that was started, up to the call that reports it.</summary>
    /// <param name="parties">So many are delighted.</param>
    public bool FinishLevel(int parties)
    {
        const double length = 121;
        m_Time.Advance(length);
        var all = Calls.CurrentStartResponse!.GetPartiesFromResponse();
        var report = PlayedShift.Of(Array.ConvertAll(all, party => Describe(party.PartyData)), parties, length);
        var level = Contexts.sharedInstance.game.CreateEntity();
        level.AddComponent(GameComponentsLookup.LevelStats, new LevelStatsComponent
        {
            coinsCollected = (int)report.Coins,
            heartsCollectedPerCustomer = report.Hearts.ToDictionary(hearts => hearts.Id, hearts => hearts.Quantity),
            customersServed = (int)report.Served,
            partyIndexReached = (int)report.Appeared,
            servedPartyIndexes = [.. report.ServedPartyIndexes],
            droppedLootPartyIndexes = [.. report.Loot],
            playTime = (float)length,
        });
        Player.StatsController.Stats.Finished = true;
        var isTaken = Await(done => Calls.FinishCurrentLevel(Contexts.sharedInstance.game, done));
        level.Destroy();
        return isTaken;
    }

    /// <summary>Until the calls that are under way have been answered.</summary>
    public void Settle()
    {
        for (var frames = 0; HttpUtils.AreRequestsActiveOrPending() && frames < MostFrames; frames++)
            m_Host.Step();
    }

    /// <summary>As the game has understood it.</summary>
    private static Party Describe(Game.Party party) => new(
        party.id,
        party.happiness,
        party.happinessDecayInMilliseconds,
        party.queueDelayInMilliseconds,
        Array.ConvertAll(party.members, guest =>
            new Guest(guest.characterId, guest.tipPercent, guest.maxHeartsDropped)),
        Array.ConvertAll(party.orders, order => new Order(
            order.orderDelayInMilliseconds,
            order.processingTimeInMilliseconds,
            [.. order.supplies.Zip(order.values, (id, value) => new SupplyValue(id, value))])),
        Array.ConvertAll(party.loot, item => new ItemQuantity(item.type.ToString(), item.refId, item.quantity)));

    /// <summary>Runs frames until there is an answer, or the player reads that none will come.</summary>
    private bool Await(Action<Action<bool>> ask)
    {
        bool? answer = null;
        ask(isDone => answer = isDone);
        for (var frames = 0; answer is null && !HttpUtils.IsErrorDisplayed; frames++)
        {
            if (frames == MostFrames)
                throw new TimeoutException("Nobody has answered the game.");
            m_Host.Step();
        }
        return answer ?? false;
    }
}
