namespace Marrowick.Engine.Tests;

/// <summary>A recorder that writes down its frames too.</summary>
public class FrameRecorder : Recorder
{
    protected internal override void Frame() => Note(nameof(Frame));

    protected internal override void LateFrame() => Note(nameof(LateFrame));
}
