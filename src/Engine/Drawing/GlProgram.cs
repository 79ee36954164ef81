/*
 * Joins fixed GLSL pieces with the paint code of a ShaderCode into one OpenGL program, and feeds
 * it the uniforms of each draw call. The constructor compiles, links and looks up the uniform
 * locations. Use binds the program and sends the view, and has to come before Tell, because
 * uniform calls reach only the bound program. Settings travel as one array of vec4, whose order
 * Declare and Tell both take from ShaderCode.Values.
 */
using System.Collections.Immutable;
using System.Numerics;
using Silk.NET.OpenGL;

namespace Marrowick.Engine;

/// <summary>A compiled shader program.</summary>
internal sealed unsafe class GlProgram : IDisposable
{
    /// <summary>
    /// These four equal the layout locations in VertexCode; a change on one side needs the same on
    /// the other.
    /// </summary>
    public const uint Position = 0;
    public const uint TexturePoint = 1;
    public const uint Extra = 2;
    public const uint Colour = 3;
    /// <summary>
    /// Unit 0 is left to the picture sampler, which gets no value here and so keeps GLSL's default
    /// of 0.
    /// </summary>
    public const TextureUnit MaskUnit = TextureUnit.Texture1;
    public const TextureUnit SecondUnit = TextureUnit.Texture2;

    /// <summary>
    /// GLSL wants #version ahead of all other code, so this comes first in both shaders.
    /// Multiplying by alpha turns (1, 0, 0, 0.5) into (0.5, 0, 0, 0.5), the form that the blend
    /// factors in GlPrograms expect.
    /// </summary>
    private const string CommonCode = """
        #version 330 core
        vec4 covering(vec4 colour) { return vec4(colour.rgb * colour.a, colour.a); }

        """;

    /// <summary>The tint must be the first output: llvmpipe confuses it with the texture point otherwise.</summary>
    private const string VertexCode = """
        layout(location = 0) in vec3 position;
        layout(location = 1) in vec2 texturePoint;
        layout(location = 2) in vec2 vertexExtra;
        layout(location = 3) in vec4 colour;
        uniform mat4 fromWorld;
        uniform vec4 texturePlace;
        out vec4 tint;
        out vec2 point;
        out vec2 extra;

        void main()
        {
            gl_Position = vec4((fromWorld * vec4(position, 1.0)).xy, 0.0, 1.0);
            point = texturePoint * texturePlace.zw + texturePlace.xy;
            extra = vertexExtra;
            tint = covering(colour) * covering(_Color);
        }
        """;

    /// <summary>
    /// Even with growth at its limit, a field of 0 gives no coverage: -0.5 + 0.5 - 0.5 * step is
    /// -0.5 * step, and dividing by step and adding 0.5 makes 0. The factor 0.7071 evens out the
    /// two axes: at one texel per screen pixel the length is 1.414, so step equals extra.y.
    /// </summary>
    private const string PixelCode = """
        uniform sampler2D picture;
        uniform vec2 pictureSize;
        uniform vec2 viewSize;
        in vec4 tint;
        in vec2 point;
        in vec2 extra;
        out vec4 pixel;

        // Signed distance field: the texture holds for each pixel its distance from the edge of the letter, where 0.5
        // is the edge and 1 the inside. extra.x makes the letter bolder by such a distance, extra.y is the change of
        // distance per screen pixel. Each colour channel contains other letters; the integer part of point.y selects
        // the channel.
        float letter()
        {
            vec2 place = point * pictureSize;
            float step = length(vec4(dFdx(place), dFdy(place))) * 0.7071 * extra.y;
            int channel = int(point.y);
            // The field ends at 0, which has to stay outside: bolder letters would fill their whole box.
            float growth = min(extra.x, 0.5 - 0.5 * step);
            float inside = texture(picture, point - vec2(0, channel))[channel] - 0.5 + growth;
            return clamp(inside / step + 0.5, 0.0, 1.0);
        }

        """;

    private const string PlainMain = """

        void main() { pixel = paint(); }
        """;

    /// <summary>The mask has the same size in pixels as the picture.</summary>
    private const string MaskedMain = """

        uniform sampler2D mask;
        uniform float hides;
        void main() { pixel = paint() * abs(hides - texelFetch(mask, ivec2(gl_FragCoord.xy), 0).a); }
        """;

    private readonly GL m_Gl;
    private readonly ShaderCode m_Code;
    private readonly uint m_Program;
    /// <summary>
    /// A location is -1 where the linked program has no such uniform. OpenGL ignores writes to -1,
    /// so Use and Tell need not ask whether there is a mask or a second texture.
    /// </summary>
    private readonly int m_FromWorld;
    private readonly int m_TexturePlace;
    private readonly int m_PictureSize;
    private readonly int m_ViewSize;
    private readonly int m_Second;
    private readonly int m_Values;
    private readonly int m_Mask;
    private readonly int m_Hides;

    public GlProgram(GL gl, ShaderCode code, GlSampling sampling, bool isMasked)
    {
        m_Gl = gl;
        m_Code = code;
        m_Program = gl.CreateProgram();
        var common = CommonCode + Declare(code.Values);
        if (code.SecondTexture is { } second)
            common += $"uniform sampler2D {second};\n";
        // A macro changes the calls of texture in letter and in the paint code alike, so it must
        // stand before both.
        var texture = sampling switch
        {
            GlSampling.None => "#define texture(picture, point) vec4(1.0)\n",
            GlSampling.Sheet => "#define texture(picture, point) texelFetch(picture, ivec2(gl_FragCoord.xy), 0)\n",
            _ => "",
        };
        uint[] parts =
        [
            Compile(ShaderType.VertexShader, common + VertexCode),
            Compile(ShaderType.FragmentShader,
                common + texture + PixelCode + code.Paint + (isMasked ? MaskedMain : PlainMain)),
        ];
        foreach (var part in parts)
            gl.AttachShader(m_Program, part);
        gl.LinkProgram(m_Program);
        if (gl.GetProgram(m_Program, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException(
                $"The shader {code.Name} does not link: {gl.GetProgramInfoLog(m_Program)}");
        foreach (var part in parts)
            gl.DeleteShader(part);
        m_FromWorld = gl.GetUniformLocation(m_Program, "fromWorld");
        m_TexturePlace = gl.GetUniformLocation(m_Program, "texturePlace");
        m_PictureSize = gl.GetUniformLocation(m_Program, "pictureSize");
        m_ViewSize = gl.GetUniformLocation(m_Program, "viewSize");
        m_Second = code.SecondTexture is null ? -1 : gl.GetUniformLocation(m_Program, code.SecondTexture);
        m_Values = gl.GetUniformLocation(m_Program, "values");
        m_Mask = gl.GetUniformLocation(m_Program, "mask");
        m_Hides = gl.GetUniformLocation(m_Program, "hides");
    }

    public void Use(Matrix4x4 fromWorld, Vector2 viewSize)
    {
        m_Gl.UseProgram(m_Program);
        m_Gl.Uniform2(m_ViewSize, viewSize.X, viewSize.Y);
        m_Gl.Uniform1(m_Second, SecondUnit - TextureUnit.Texture0);
        // Matrix4x4 lies in memory row by row and is meant for row vectors. OpenGL reads it column
        // by column, which transposes it, so fromWorld * position in the shader is right without
        // the transpose flag.
        m_Gl.UniformMatrix4(m_FromWorld, 1, false, (float*)&fromWorld);
    }

    /// <summary>Sets the parameters of a draw call and its material.</summary>
    public void Tell(in DrawRun run)
    {
        m_Gl.Uniform1(m_Mask, MaskUnit - TextureUnit.Texture0);
        // The shader multiplies by abs(hides - alpha). Where the mask's alpha is 0.25, a positive
        // number shows 0.25 of the pixel and a negative one 0.75.
        m_Gl.Uniform1(m_Hides, run.Mask < 0 ? 1f : 0f);
        if (run.Texture is { } texture)
            m_Gl.Uniform2(m_PictureSize, (float)texture.Width, texture.Height);
        var material = run.Material;
        var (offset, scale) = material is null
            ? (Vector2.Zero, Vector2.One)
            : (material.TextureOffset, material.TextureScale);
        // Whole repetitions make no difference, and a large offset would reduce the precision.
        offset -= Vector2.Truncate(offset);
        // The sign stays: 1000.25 has become 0.25, and -2.5 has become -0.5.
        m_Gl.Uniform4(m_TexturePlace, offset.X, offset.Y, scale.X, scale.Y);
        if (m_Code.Values.IsEmpty)
            return;
        var values = stackalloc Vector4[m_Code.Values.Length];
        for (var i = 0; i < m_Code.Values.Length; i++)
            values[i] = ValueFor(material, m_Code.Values[i]);
        m_Gl.Uniform4(m_Values, (uint)m_Code.Values.Length, (float*)values);
    }

    public void Dispose() => m_Gl.DeleteProgram(m_Program);

    /// <summary>
    /// The material's own value wins, then the common value of that name, which fills only x, and
    /// last the setting's default.
    /// </summary>
    private static Vector4 ValueFor(Material? material, ShaderSetting setting)
    {
        if (material is not null && material.WasTold(setting.Name, out var own))
            return own;
        return Runtime.Drawing.CommonValues.TryGetValue(setting.Name, out var common)
            ? new Vector4(common, 0, 0, 0)
            : setting.Value;
    }

    /// <summary>
    /// Makes each setting's name a macro for its element: settings A and B give values[2], with A
    /// as values[0] and B as values[1]. A macro replaces the word in all code after it, so a
    /// setting must not be called point or tint. Without a colour setting the name stands for
    /// white, which leaves the vertex colour unchanged.
    /// </summary>
    private static string Declare(ImmutableArray<ShaderSetting> values)
    {
        var names = values.Select((setting, place) => $"#define {setting.Name} values[{place}]\n").ToList();
        if (!values.Any(setting => setting.Name == ShaderValue.Colour))
            names.Add($"#define {ShaderValue.Colour} vec4(1.0)\n");
        return (values.IsEmpty ? "" : $"uniform vec4 values[{values.Length}];\n") + string.Concat(names);
    }

    private uint Compile(ShaderType type, string code)
    {
        var shader = m_Gl.CreateShader(type);
        m_Gl.ShaderSource(shader, code);
        m_Gl.CompileShader(shader);
        if (m_Gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
            throw new InvalidOperationException(
                $"The shader {m_Code.Name} does not compile: {m_Gl.GetShaderInfoLog(shader)}");
        return shader;
    }
}
