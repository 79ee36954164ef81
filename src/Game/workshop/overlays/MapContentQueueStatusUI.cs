using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the queue of popups in town, and what is pausing it.</summary>
public sealed class MapContentQueueStatusUI : Component
{
    [Authored] internal Label text;

    protected override void Frame()
    {
        var queue = MapContentQueue.Instance;
        text.Text = queue == null ? "" : queue.DebugStatusString;
    }
}
