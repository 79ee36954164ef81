using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tells what comes up in town, and who holds it back.</summary>
public sealed class MapContentQueueStatusUI : Component
{
    [Authored] internal Label? text;

    protected override void Frame()
    {
        if (text == null)
            return;
        var queue = MapContentQueue.Instance;
        text.Text = queue == null ? "" : queue.DebugStatusString;
    }
}
