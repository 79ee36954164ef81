/*
 * Binds one cutscene to a parameterless Play for the shared stage.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class GalleryCutsceneButton : Component
{
    [Authored] internal GalleryCutscenes m_Stage;
    [Authored] internal MapCutscene m_Scene;

    public void Play() => m_Stage.Play(m_Scene);
}
