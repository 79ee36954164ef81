/*
 * Assigns the replacement shader to the mesh renderer's own material on creation, on enabling and
 * in each frame, as the three flags allow.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sets the shader of its object's animation, without affecting others that share the material.</summary>
public sealed class FlashAnimRuntimeShaderSetter : Component
{
    [Authored] internal Shader? m_ReplacementShader;
    [Authored] internal bool m_SetOnAwake = true;
    [Authored] internal bool m_SetOnEnable = true;
    [Authored] internal bool m_SetOnUpdate = true;

    public Material? FlashAnimMaterial
    {
        get
        {
            var renderer = SceneObject.GetComponent<MeshRenderer>();
            return renderer == null ? null : renderer.OwnMaterial;
        }
    }

    public void SetShader()
    {
        // Without a replacement the material is not even requested, so the renderer is left as it
        // is.
        var material = m_ReplacementShader is null ? null : FlashAnimMaterial;
        if (material != null)
            material.Shader = m_ReplacementShader!.Value;
    }

    protected override void Created()
    {
        if (m_SetOnAwake)
            SetShader();
    }

    protected override void Enabled()
    {
        if (m_SetOnEnable)
            SetShader();
    }

    protected override void Frame()
    {
        // Repeating this covers a material that was exchanged after enabling, such as by a
        // FlashAnimRenderer on the same object.
        if (m_SetOnUpdate)
            SetShader();
    }
}
