using System.Numerics;
using Silk.NET.OpenGL;

namespace Marrowick.Engine;

/// <summary>The shaders that were needed so far, and the one in use.</summary>
internal sealed class GlPrograms(GL gl) : IDisposable
{
    private readonly Dictionary<(Shader Shader, bool IsMasked), GlProgram> m_All = [];
    private Matrix4x4 m_FromWorld;
    private GlProgram? m_Current;
    private Material? m_Told;
    private int m_Mask;
    private BlendMode? m_Blending;

    /// <summary>What follows is seen by one camera.</summary>
    public void Begin(in Matrix4x4 fromWorld)
    {
        m_FromWorld = fromWorld;
        m_Current = null;
        m_Told = null;
        m_Blending = null;
    }

    /// <summary>Everything that the material says, but its texture. None: the plain one.</summary>
    /// <param name="mask">As in <see cref="DrawRun.Mask"/>.</param>
    public void Use(Material? material, int mask)
    {
        if (m_Current is not null && ReferenceEquals(m_Told, material) && m_Mask == mask)
            return;
        m_Told = material;
        m_Mask = mask;
        var program = Find(material is null ? default : material.Shader, mask != 0);
        if (program != m_Current)
            program.Use(m_FromWorld);
        m_Current = program;
        program.Tell(material, hides: mask < 0);
        Blend(material is null ? BlendMode.Cover : material.Blending);
    }

    public void Dispose()
    {
        foreach (var program in m_All.Values)
            program.Dispose();
    }

    private GlProgram Find(Shader shader, bool isMasked)
    {
        if (!m_All.TryGetValue((shader, isMasked), out var program))
            m_All[(shader, isMasked)] = program = new GlProgram(gl, shader.Code, isMasked);
        return program;
    }

    private void Blend(BlendMode mode)
    {
        if (m_Blending == mode)
            return;
        m_Blending = mode;
        var (own, behind) = mode switch
        {
            BlendMode.Add => (BlendingFactor.One, BlendingFactor.One),
            BlendMode.Multiply => (BlendingFactor.DstColor, BlendingFactor.OneMinusSrcAlpha),
            BlendMode.Screen => (BlendingFactor.One, BlendingFactor.OneMinusSrcColor),
            _ => (BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha),
        };
        gl.BlendFunc(own, behind);
    }
}
