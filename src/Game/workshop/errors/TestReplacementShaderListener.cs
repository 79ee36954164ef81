/*
 * Mirrors an on/off flag into a replacement shader component on the entity linked to this scene
 * object. Started, Refresh and SetReplacingShader all go through the IsReplacingShader setter,
 * which adds the component if it is missing and then replaces it. Destroyed also destroys the
 * entity.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Switches the replacement shader on and off, which draws the level in other colours.</summary>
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
                // Added switched off and without roots, so that the code below has a component to
                // read; it then changes the flag and passes the roots on as they were.
                m_ReplacementShaderEntity.AddReplacementShader(false, [], [], false);
            }
            var shader = m_ReplacementShaderEntity.replacementShader;
            m_ReplacementShaderEntity.ReplaceReplacementShader(
                value, shader.includedRoots, shader.excludedRoots, shader.includingAllRoots);
        }
    }

    /// <summary>Applies an authored value that was changed at runtime.</summary>
    public void Refresh() => IsReplacingShader = m_IsReplacingShader;

    /// <summary>Called by a toggle.</summary>
    public void SetReplacingShader(bool isReplacing)
    {
        m_IsReplacingShader = isReplacing;
        Refresh();
    }

    protected override void Started() => Refresh();

    protected override void Destroyed()
    {
        // The entity may already have been destroyed elsewhere, so it is destroyed only while
        // still enabled.
        if (m_ReplacementShaderEntity is { isEnabled: true } entity)
            entity.Destroy();
        m_ReplacementShaderEntity = null;
    }
}
