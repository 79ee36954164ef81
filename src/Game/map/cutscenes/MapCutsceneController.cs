using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays a scene in town. For now nothing happens in it for a while.</summary>
[Unbuilt("people")]
public sealed class MapCutsceneController : Component
{
    public MapCutsceneContainer cutscene = new();
    public bool autoPlay = true;
    public bool loop;
    public bool deleteWhenFinished;
    public Action<SuccessFailCancel>? onComplete;

    private float m_SecondsLeft;

    public bool isActive { get; private set; }

    public void Play() => (isActive, m_SecondsLeft) = (true, autoPlay ? 0 : Runtime.Random.Range(5f, 15f));

    public void Clear()
    {
        if (isActive)
            Finish(SuccessFailCancel.UserCancel);
        (cutscene, onComplete) = (new MapCutsceneContainer(), null);
    }

    protected override void Started()
    {
        if (autoPlay)
            Play();
    }

    protected override void Frame()
    {
        m_SecondsLeft -= Runtime.Clock.FrameTime;
        if (isActive && m_SecondsLeft <= 0)
            Finish(SuccessFailCancel.Success);
    }

    private void Finish(SuccessFailCancel result)
    {
        isActive = false;
        InvokeUtils.ProtectedInvoke(onComplete, result);
        if (deleteWhenFinished)
            SceneObject.Destroy();
    }
}
