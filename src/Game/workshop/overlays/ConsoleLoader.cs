using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows and hides the log panel.</summary>
public sealed class ConsoleLoader : Component
{
    /// <summary>Opens the panel when an exception is logged.</summary>
    public static bool OpensOnException
    {
        get => GameState.Of<Choice>().OpensOnException;
        set => GameState.Of<Choice>().OpensOnException = value;
    }

    public void Load() => WorkshopPanels.Show(WorkshopPanels.Console, true);

    public void Unload() => WorkshopPanels.Show(WorkshopPanels.Console, false);

    private sealed class Choice
    {
        public bool OpensOnException;
    }
}
