using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays a scene in town. For now it is over at once.</summary>
[Unbuilt("people")]
public sealed class MapCutsceneController : Component
{
    public MapCutscene? cutscene;
    public bool deleteWhenFinished;
    public Action<SuccessFailCancel>? onComplete;

    protected override void Started()
    {
        InvokeUtils.ProtectedInvoke(onComplete, SuccessFailCancel.Success);
        if (deleteWhenFinished)
            SceneObject.Destroy();
    }
}
