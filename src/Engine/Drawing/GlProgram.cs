using System.Numerics;
using Silk.NET.OpenGL;

namespace Marrowick.Engine;

/// <summary>The shader that draws plain vertex colours.</summary>
internal sealed unsafe class GlProgram : IDisposable
{
    public const uint Position = 0;
    public const uint TexturePoint = 1;
    public const uint Colour = 2;

    private const string VertexCode = """
        #version 330 core
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec2 texturePoint;
        layout(location = 2) in vec4 colour;
        uniform mat4 fromWorld;
        uniform vec4 materialColour;
        out vec2 point;
        out vec4 surface;

        void main()
        {
            gl_Position = vec4((fromWorld * vec4(position, 1.0)).xy, 0.0, 1.0);
            point = texturePoint;
            vec4 mixed = colour * materialColour;
            surface = vec4(mixed.rgb * mixed.a, mixed.a);
        }
        """;

    private const string FragmentCode = """
        #version 330 core
        uniform sampler2D picture;
        in vec2 point;
        in vec4 surface;
        out vec4 pixel;

        void main()
        {
            pixel = surface * texture(picture, point);
        }
        """;

    private readonly GL m_Gl;
    private readonly uint m_Program;
    private readonly int m_FromWorld;
    private readonly int m_MaterialColour;

    public GlProgram(GL gl)
    {
        m_Gl = gl;
        m_Program = gl.CreateProgram();
        uint[] parts = [Compile(ShaderType.VertexShader, VertexCode), Compile(ShaderType.FragmentShader, FragmentCode)];
        foreach (var part in parts)
            gl.AttachShader(m_Program, part);
        gl.LinkProgram(m_Program);
        if (gl.GetProgram(m_Program, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException($"A shader does not link: {gl.GetProgramInfoLog(m_Program)}");
        foreach (var part in parts)
            gl.DeleteShader(part);
        m_FromWorld = gl.GetUniformLocation(m_Program, "fromWorld");
        m_MaterialColour = gl.GetUniformLocation(m_Program, "materialColour");
    }

    public void Use(Matrix4x4 fromWorld)
    {
        m_Gl.UseProgram(m_Program);
        m_Gl.UniformMatrix4(m_FromWorld, 1, false, (float*)&fromWorld);
    }

    public void SetColour(Colour colour) => m_Gl.Uniform4(m_MaterialColour, colour.R, colour.G, colour.B, colour.A);

    public void Dispose() => m_Gl.DeleteProgram(m_Program);

    private uint Compile(ShaderType type, string code)
    {
        var shader = m_Gl.CreateShader(type);
        m_Gl.ShaderSource(shader, code);
        m_Gl.CompileShader(shader);
        if (m_Gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
            throw new InvalidOperationException($"A shader does not compile: {m_Gl.GetShaderInfoLog(shader)}");
        return shader;
    }
}
