/*
 * Times the same sequence of component changes twice per frame, once through the component index
 * and once through the methods named after the component, and shows both samplers in a label.
 * SetUp runs before each measurement, so both start on a new entity in a new context and the first
 * cannot influence the second. Started creates the samplers that Frame uses.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Adds, replaces and removes a component by index and by its generated methods, to compare their cost.
/// </summary>
public sealed class TestGameComponentSpeed : Component
{
    public const int kNumAttempts = 1000;
    public const string kGeneratedCodeName = "GeneratedCode";
    public const string kManualIndexName = "ManualIndex";

    [Authored] internal Label m_ResultText;

    private GameContext m_Context = null!;
    private GameEntity m_Entity = null!;
    private ProfilerSampler m_GeneratedCode = null!;
    private ProfilerSampler m_ManualIndex = null!;

    protected override void Started() =>
        (m_GeneratedCode, m_ManualIndex) = (new(kGeneratedCodeName), new(kManualIndexName));

    protected override void Frame()
    {
        SetUp();
        m_ManualIndex.Measure(UseIndex);
        SetUp();
        m_GeneratedCode.Measure(UseGeneratedCode);
        m_ResultText.Text = $"{m_ManualIndex}, {m_GeneratedCode}";
    }

    /// <summary>Creates separate entities, so that those of the game are not affected.</summary>
    private void SetUp()
    {
        m_Context = new Contexts().game;
        m_Entity = m_Context.CreateEntity();
    }

    private void UseIndex()
    {
        const int index = GameComponentsLookup.Id;
        // Pass 0 adds the value 0 and replaces it with -1. Pass 1 finds that component, removes
        // it, and then calls replace on an entity that has none.
        for (var i = 0; i < kNumAttempts; i++)
        {
            if (m_Entity.HasComponent(index))
                m_Entity.RemoveComponent(index);
            else
                m_Entity.AddComponent(index, new IdComponent { value = i });
            m_Entity.ReplaceComponent(index, new IdComponent { value = i - 1 });
        }
    }

    /// <summary>
    /// Has to mirror UseIndex step by step, values included, or the two times would no longer
    /// measure the same work.
    /// </summary>
    private void UseGeneratedCode()
    {
        for (var i = 0; i < kNumAttempts; i++)
        {
            if (m_Entity.hasId)
                m_Entity.RemoveId();
            else
                m_Entity.AddId(i);
            m_Entity.ReplaceId(i - 1);
        }
    }
}
