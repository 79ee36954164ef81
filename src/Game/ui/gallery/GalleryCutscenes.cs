/*
 * Runs one cutscene at a time through a controller that Started adds to this object. Play clears
 * the previous scene, binds the new one and starts it; the completion callback stores the result
 * and writes it to the label. Started must have run before Play.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays sample cutscenes over the town and shows how each has ended.</summary>
public sealed class GalleryCutscenes : Component
{
    [Authored] internal Label m_Status;

    private MapCutsceneController? m_Controller;

    /// <summary>Number of callbacks from cutscenes.</summary>
    public int Calls { get; private set; }

    public bool IsPlaying => m_Controller != null && m_Controller.isActive;

    public SuccessFailCancel Result { get; private set; }

    public void Play(MapCutscene scene)
    {
        Stop();
        Show($"{scene}…");
        // Set after Stop, so that no result of the previous scene remains.
        Result = SuccessFailCancel.NONE;
        m_Controller!.cutscene = new MapCutsceneContainer
        {
            cutscene = scene,
            runtimeBindings =
            [
                new RuntimeBinding("stage", new BindingValue(SceneObject)),
                new RuntimeBinding("call", new BindingValue(() => Calls++)),
            ],
        };
        // Assigned before Play, so that a scene which ends at once is still reported.
        m_Controller.onComplete = result =>
        {
            Result = result;
            Show($"{scene}: {result}");
        };
        m_Controller.Play();
    }

    public void Stop()
    {
        if (m_Controller != null)
            m_Controller.Clear();
    }

    protected override void Started()
    {
        m_Controller = SceneObject.AddComponent<MapCutsceneController>();
        // Leaves the start to Play, which first has to supply a cutscene.
        m_Controller.autoPlay = false;
    }

    private void Show(string text) => m_Status.Text = text;
}
