namespace Marrowick.Engine.Tests;

/// <summary>Recorder that also records its frames.</summary>
public class FrameRecorder : Recorder
{
    protected internal override void Frame() => Note(nameof(Frame));

    protected internal override void LateFrame() => Note(nameof(LateFrame));
}
