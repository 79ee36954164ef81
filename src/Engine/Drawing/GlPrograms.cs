using System.Numerics;
using Silk.NET.OpenGL;

namespace Marrowick.Engine;

/// <summary>The shaders that were needed so far, and the one in use.</summary>
internal sealed class GlPrograms(GL gl) : IDisposable
{
    private readonly Dictionary<(Shader Shader, bool HasTexture, bool IsMasked), GlProgram> m_All = [];
    private Matrix4x4 m_FromWorld;
    private GlProgram? m_Current;
    private BlendMode? m_Blending;

    /// <summary>What follows is seen by one camera.</summary>
    public void Begin(in Matrix4x4 fromWorld)
    {
        m_FromWorld = fromWorld;
        m_Current = null;
        m_Blending = null;
    }

    public void Use(in DrawRun run)
    {
        var material = run.Material;
        var kind = (material is null ? default : material.Shader, run.Texture is not null, run.Mask != 0);
        if (!m_All.TryGetValue(kind, out var program))
            m_All[kind] = program = new GlProgram(gl, kind.Item1.Code, kind.Item2, kind.Item3);
        if (program != m_Current)
            program.Use(m_FromWorld);
        m_Current = program;
        program.Tell(run);
        Blend(material is null ? BlendMode.Cover : material.Blending);
    }

    public void Dispose()
    {
        foreach (var program in m_All.Values)
            program.Dispose();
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
