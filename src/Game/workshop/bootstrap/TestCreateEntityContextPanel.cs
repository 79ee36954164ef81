/*
 * Measures how long it takes to create many entities in a context. Enabling the panel fills its
 * labels and binds the button, whose click runs the creation loop inside a profiler sampler and
 * shows the sampler as the result. The panel has its own contexts, so the game's entities are not
 * touched. The entities are not destroyed after a run, so further clicks add to the same contexts.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Performance test that creates many entities, separate from those of the game.</summary>
public sealed class TestCreateEntityContextPanel : Component
{
    [Authored] internal ContextType m_Type;
    [Authored] internal Label m_ContextNameText = null!;
    [Authored] internal Label m_TotalComponentsText = null!;
    [Authored] internal Label m_NumEntitiesToCreateText = null!;
    [Authored] internal int m_NumEntitiesToCreate = 1000;
    [Authored] internal ButtonAdv m_CreateEntitiesButton = null!;

    /// <summary>Shows the elapsed time.</summary>
    [Authored] internal Label m_ResultText;

    private readonly GameContext m_GameContext = new();
    private readonly InputContext m_InputContext = new();

    public void CreateEntities() => CreateEntitiesOfType(m_Type, m_NumEntitiesToCreate);

    public void CreateEntitiesOfType(ContextType contextType, int count)
    {
        // The name follows the enum value, for example "GameContext.CreateEntity".
        var sampler = new ProfilerSampler($"{contextType}Context.CreateEntity");
        switch (contextType)
        {
            // Measures nothing, but the label below is still filled from the unused sampler.
            case ContextType.None:
                break;
            case ContextType.Game:
                sampler.Measure(() => Create(m_GameContext.CreateEntity, count));
                break;
            case ContextType.Input:
                sampler.Measure(() => Create(m_InputContext.CreateEntity, count));
                break;
            // Meta ends up here: an error is logged and nothing is created.
            default:
                LogUnsupported(contextType);
                break;
        }
        m_ResultText.Text = $"{sampler}";
    }

    public int GetTotalComponents(ContextType contextType)
    {
        switch (contextType)
        {
            case ContextType.None:
                return 0;
            case ContextType.Game:
                return m_GameContext.Info.ComponentNames.Length;
            case ContextType.Input:
                return m_InputContext.Info.ComponentNames.Length;
            // The label then shows −1, which no real number of components can be.
            default:
                LogUnsupported(contextType);
                return -1;
        }
    }

    protected override void Enabled()
    {
        m_ContextNameText.Text = $"{m_Type}";
        m_TotalComponentsText.Text = $"{GetTotalComponents(m_Type)}";
        m_NumEntitiesToCreateText.Text = $"{m_NumEntitiesToCreate}";
        m_CreateEntitiesButton.Clicked.Add(CreateEntities);
    }

    /// <summary>
    /// Pairs with the binding in Enabled. Without it, enabling the panel again would bind the
    /// button twice and create twice the entities per click.
    /// </summary>
    protected override void Disabled() => m_CreateEntitiesButton.Unbind(CreateEntities);

    /// <summary>
    /// Takes a delegate so that both contexts share one loop. The array is allocated within the
    /// measured time too; a count of 0 creates nothing, and a negative one throws.
    /// </summary>
    private static void Create(Func<Entity> create, int count)
    {
        var made = new Entity[count];
        for (var i = 0; i < count; i++)
            made[i] = create();
    }

    private static void LogUnsupported(ContextType contextType) =>
        DebugUtils.LogError($"context not supported. contextType={contextType}");
}
