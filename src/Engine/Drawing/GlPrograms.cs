using System.Numerics;
using Silk.NET.OpenGL;

namespace Marrowick.Engine;

/// <summary>The shaders that were needed so far, and the one in use.</summary>
internal sealed class GlPrograms(GL gl) : IDisposable
{
    private readonly Dictionary<Shader, GlProgram> m_All = [];
    private Matrix4x4 m_FromWorld;
    private GlProgram? m_Current;
    private Material? m_Told;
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
    public void Use(Material? material)
    {
        if (m_Current is not null && ReferenceEquals(m_Told, material))
            return;
        m_Told = material;
        var program = Find(material is null ? default : material.Shader);
        if (program != m_Current)
            program.Use(m_FromWorld);
        m_Current = program;
        program.Tell(material);
        Blend(material is null ? BlendMode.Cover : material.Blending);
    }

    public void Dispose()
    {
        foreach (var program in m_All.Values)
            program.Dispose();
    }

    private GlProgram Find(Shader shader)
    {
        if (!m_All.TryGetValue(shader, out var program))
            m_All[shader] = program = new GlProgram(gl, shader.Code);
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
