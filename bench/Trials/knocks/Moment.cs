using Marrowick.Desktop;
using Marrowick.Game;

namespace Marrowick.Trials;

/// <summary>
/// A frame between the start of the program and the end of an outro. Drawn evenly, nearly all would lie in the middle of
/// the shift; so it is counted from a call or a screen, and often is the very frame in which a call is under way.
/// </summary>
internal sealed class Moment
{
    private const string Refill = "game/player/energy/refill";
    private const string Refilled = "RewardsModal";

    private static readonly (string Mark, int MostFrames)[] s_Marks =
    [
        (GameScenes.First, 15), ("game/player/login", 2), (Regular.Town, 40), ("game/venue/level/init", 2),
        ("game/venue/level/start", 1), ("game/venue/level/start", 60), (Regular.Diner, 2000), (Regular.Diner, 2000),
        ("game/venue/level/finish", 1), ("game/venue/level/finish", 1), ("game/venue/level/finish", 20), ("LevelOutro", 60),
        (Refill, 1), (Refill, 2), (Refilled, 30),
    ];

    private readonly string m_Mark;
    private readonly int m_Delay;
    private int m_Frames;

    public Moment(Random chance)
    {
        (m_Mark, var most) = s_Marks[chance.Next(s_Marks.Length)];
        m_Delay = chance.Next(most);
        IsOnFirstDay = !IsAtRefill && chance.Next(4) == 0;
    }

    /// <summary>The game has never run on this machine.</summary>
    public bool IsOnFirstDay { get; }

    /// <summary>It comes only to a player without energy.</summary>
    public bool IsAtRefill => m_Mark is Refill or Refilled;

    public bool HasCome => m_Frames > m_Delay;

    public override string ToString() => $"{m_Delay} frames after {m_Mark}{(IsOnFirstDay ? " on the first day" : "")}";

    /// <param name="act">Runs between two frames, before the one that sends a call that waits.</param>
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
