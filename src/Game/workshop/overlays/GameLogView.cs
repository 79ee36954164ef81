/*
 * Compares GameLog's Written counter with the last one shown, and rewrites the whole display when
 * they differ.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the game's log and follows new lines.</summary>
public sealed class GameLogView : Component
{
    [Authored] internal ToolLog m_Log;

    /// <summary>
    /// Differs from the counter's initial 0, so even an empty log is drawn once.
    /// </summary>
    private int m_Shown = -1;

    protected override void Frame()
    {
        var log = Runtime.Scenes.Find<GameLog>();
        if (log == null || log.Written == m_Shown)
            return;
        // Noted before the lines are read, so a line arriving meanwhile causes another redraw.
        m_Shown = log.Written;
        m_Log.Clear();
        foreach (var line in log.Lines)
            m_Log.Write(line);
    }
}
