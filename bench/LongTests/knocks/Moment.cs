using Marrowick.Driver;
using Marrowick.Game;

namespace Marrowick.LongTests;

/// <summary>
/// Random frame between the start of the program and the end of an outro. An even distribution would nearly always hit
/// the middle of the shift, so it is chosen relative to a call or a screen, often in the very frame in which a call is
/// pending.
/// </summary>
internal sealed class Moment
{
    private const string Start = "game/venue/level/start";
    private const string Finish = "game/venue/level/finish";
    private const string Refill = "game/player/energy/refill";
    private const string Refilled = "RewardsModal";

    /// <summary>
    /// Number of frames after a call in which the server has processed it and the game has not read the answer.
    /// </summary>
    private const int Unheard = 1;

    private static readonly (string Mark, int LeastFrames, int MostFrames)[] s_Marks =
    [
        (GameScenes.First, 0, 15), ("game/player/login", 0, Unheard), (AutoPlayer.Town, 0, 40),
        ("game/venue/level/init", 0, Unheard), (Start, 0, Unheard), (Start, 0, Unheard), (Start, 0, 60),
        ("Venue_1", 0, 2000), ("Venue_1", 0, 2000),
        (Finish, 0, 0), (Finish, Unheard, Unheard), (Finish, Unheard, Unheard), (Finish, 0, 20), ("LevelOutro", 0, 60),
        (Refill, 0, 0), (Refill, Unheard, Unheard), (Refilled, 0, 30),
    ];

    private readonly string m_Mark;
    private readonly int m_Delay;
    private int m_Frames;

    public Moment(Random chance)
    {
        (m_Mark, var least, var most) = s_Marks[chance.Next(s_Marks.Length)];
        m_Delay = chance.Next(least, most + 1);
        IsOnFirstDay = !IsAtRefill && chance.Next(4) == 0;
    }

    /// <summary>Whether the game has never run on this machine.</summary>
    public bool IsOnFirstDay { get; }

    /// <summary>Whether it requires a player without energy.</summary>
    public bool IsAtRefill => m_Mark is Refill or Refilled;

    public bool IsAnswerUnheard => m_Delay == Unheard;

    public bool HasCome => m_Frames > m_Delay;

    public override string ToString() => $"{m_Delay} frames after {m_Mark}{(IsOnFirstDay ? " on the first day" : "")}";

    /// <param name="act">Runs between two frames, before the next pending call is sent.</param>
    public void Await(GameRun run, Action act) => run.Stepped += () =>
    {
        if (HasCome || m_Frames == 0 && !IsAtMark(run))
            return;
        m_Frames++;
        if (HasCome)
            act();
    };

    private bool IsAtMark(GameRun run) =>
        run.TopScene == m_Mark || HttpUtils.GetMarrowickApiHttpClient().RequestInFlight?.Path.TrimStart('/') == m_Mark;
}
