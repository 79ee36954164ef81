using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Runs the systems that notify component listeners in a scene without a level.</summary>
public sealed class TestReplacementShaderEntitasController : Component
{
    private Contexts? m_Contexts;

    /// <summary>Shared by all scenes.</summary>
    private static EntitasController s_Entitas => GameState.Of<Runner>().Entitas;

    protected override void Created()
    {
        m_Contexts = Contexts.sharedInstance;
        if (s_Entitas.Systems is null)
            s_Entitas.Systems = new EventSystems(m_Contexts);
        else
            s_Entitas.TearDown();
        s_Entitas.Initialize(Runtime.Scenes.Active?.Name ?? "");
    }

    protected override void Frame() => s_Entitas.Update();

    private sealed class Runner
    {
        public readonly EntitasController Entitas = new();
    }
}
