/*
 * Picks the program and blending for each draw call and skips OpenGL calls that would change
 * nothing. Begin stores the view and forgets the current state. Use then finds or compiles the
 * program for the run's shader, sampling and masking, sends the view if the program changed, and
 * sets the run's values and blending. The remembered state holds only while no other code binds
 * programs or sets blending between these calls.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Marrowick.Engine;

/// <summary>Compiled shader programs, created on first use, and the current one.</summary>
internal sealed class GlPrograms(GL gl) : IDisposable
{
    private readonly Dictionary<(Shader Shader, GlSampling Sampling, bool IsMasked), GlProgram> m_All = [];
    private Matrix4x4 m_FromWorld;
    private Vector2 m_ViewSize;
    private GlProgram? m_Current;
    private BlendMode? m_Blending;

    /// <summary>Sets the view for the following draw calls.</summary>
    /// <param name="size">In pixels.</param>
    public void Begin(in Matrix4x4 fromWorld, Vector2 size)
    {
        m_FromWorld = fromWorld;
        m_ViewSize = size;
        // Makes the next Use send the new view, even if it picks the same program again.
        m_Current = null;
        m_Blending = null;
    }

    public void Use(in DrawRun run)
    {
        var material = run.Material;
        var program = Find(material is null ? default : material.Shader, SamplingFor(run), run.Mask != 0);
        if (program != m_Current)
            program.Use(m_FromWorld, m_ViewSize);
        m_Current = program;
        program.Tell(run);
        if (run.FadeStep == FadeStep.Begin)
            Wipe();
        else
            Blend(material is null ? BlendMode.Cover : material.Blending);
    }

    public void Dispose()
    {
        foreach (var program in m_All.Values)
            program.Dispose();
    }

    private GlProgram Find(Shader shader, GlSampling sampling, bool isMasked)
    {
        if (!m_All.TryGetValue((shader, sampling, isMasked), out var program))
            m_All[(shader, sampling, isMasked)] = program = new GlProgram(gl, shader.Code, sampling, isMasked);
        return program;
    }

    /// <summary>
    /// The end of a fade reads a sheet even when the run has a texture.
    /// </summary>
    private static GlSampling SamplingFor(in DrawRun run) =>
        run.FadeStep == FadeStep.End ? GlSampling.Sheet : run.Texture is null ? GlSampling.None : GlSampling.Texture;

    /// <summary>Sets blending so that drawing erases: the result is transparent.</summary>
    private void Wipe()
    {
        // No BlendMode stands for these factors, so the next Blend must not skip its call.
        m_Blending = null;
        gl.BlendFunc(BlendingFactor.Zero, BlendingFactor.Zero);
    }

    private void Blend(BlendMode mode)
    {
        if (m_Blending == mode)
            return;
        m_Blending = mode;
        // The factors fit colours already multiplied by alpha. Multiply with half-transparent
        // white, (0.5, 0.5, 0.5, 0.5), gives 0.5 * d + 0.5 * d and so leaves a colour d behind it
        // as it was.
        var (own, behind) = mode switch
        {
            BlendMode.Add => (BlendingFactor.One, BlendingFactor.One),
            BlendMode.Multiply => (BlendingFactor.DstColor, BlendingFactor.OneMinusSrcAlpha),
            BlendMode.Screen => (BlendingFactor.One, BlendingFactor.OneMinusSrcColor),
            _ => (BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha),
        };
        // Blend modes other than Cover do not make a sheet more opaque.
        if (mode == BlendMode.Cover)
            gl.BlendFunc(own, behind);
        else
            gl.BlendFuncSeparate(own, behind, BlendingFactor.Zero, BlendingFactor.One);
    }
}
