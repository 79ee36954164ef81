using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets an entity ask for other colours, or take the request back.</summary>
public sealed class TestReplacementShaderListener : Component
{
    [Authored] internal bool m_IsReplacingShader;

    private GameEntity? m_ReplacementShaderEntity;

    public bool IsReplacingShader
    {
        get => m_ReplacementShaderEntity is { hasReplacementShader: true, replacementShader.beginningElseEnding: true };
        set
        {
            if (m_ReplacementShaderEntity is not { hasReplacementShader: true })
            {
                m_ReplacementShaderEntity = GameEntityLink.LinkEntity(SceneObject);
                m_ReplacementShaderEntity.AddReplacementShader(false, [], [], false);
            }
            var shader = m_ReplacementShaderEntity.replacementShader;
            m_ReplacementShaderEntity.ReplaceReplacementShader(
                value, shader.includedRoots, shader.excludedRoots, shader.includingAllRoots);
        }
    }

    /// <summary>For whoever has changed the authored value while the game runs.</summary>
    public void Refresh() => IsReplacingShader = m_IsReplacingShader;

    /// <summary>For a toggle.</summary>
    public void SetReplacingShader(bool isReplacing)
    {
        m_IsReplacingShader = isReplacing;
        Refresh();
    }

    protected override void Started() => Refresh();

    protected override void Destroyed()
    {
        if (m_ReplacementShaderEntity is { isEnabled: true } entity)
            entity.Destroy();
        m_ReplacementShaderEntity = null;
    }
}
