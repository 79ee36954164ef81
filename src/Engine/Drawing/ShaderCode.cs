using System.Collections.Immutable;
using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// What makes one shader different from the others. A new one is a new entry in <see cref="All"/>.
/// </summary>
/// <param name="Paint">
/// GLSL of a function <c>vec4 paint()</c> that gives the colour of a pixel, multiplied with its alpha. It can read
/// <c>picture</c>, the <c>point</c> of it, the <c>tint</c> and <c>extra</c> of the vertices, and the shader's own
/// values by their names. The tint is multiplied with its alpha, and with <c>_Color</c> where the shader has that.
/// </param>
/// <param name="Values">With what they are as long as nobody sets them.</param>
internal sealed record ShaderCode(string Name, string Paint, params ImmutableArray<ShaderSetting> Values)
{
    public static readonly ImmutableArray<ShaderCode> All =
    [
        // For sprites, canvases, meshes and skeletons alike. Games without a graphics card draw mere products much
        // faster than anything else.
        new("Plain",
            "vec4 paint() { return texture(picture, point) * tint; }",
            new ShaderSetting("_Color", Vector4.One)),

        // The outline and the shadow are letters that have grown: the text itself reads what the material says about
        // them.
        new("Text",
            "vec4 paint() { return tint * letter(); }",
            new ShaderSetting("_Color", Vector4.One),
            new ShaderSetting("_OutlineColor", Vector4.Zero),
            new ShaderSetting("_OutlineWidth", Vector4.Zero),
            new ShaderSetting("_ShadowColor", Vector4.Zero),
            new ShaderSetting("_ShadowOffset", Vector4.Zero)),

        // Shows the picture from the left and from below up to a share of its width and height.
        new("Sprites/Fill",
            """
            float filled(float share, float full)
            {
                return full >= 1.0 ? 1.0 : clamp((full - share) / fwidth(share), 0.0, 1.0);
            }

            vec4 paint()
            {
                vec4 area = _RectInAtlas.z > 0.0 ? _RectInAtlas : vec4(0.0, 0.0, pictureSize);
                vec2 share = (point * pictureSize - area.xy) / area.zw;
                vec4 colour = texture(picture, point) * tint;
                colour.rgb = mix(colour.rgb, _TintColor.rgb * colour.a, _TintAmount.x);
                return colour * filled(share.x, _HorizontalFillPercent.x) * filled(share.y, _VerticalFillPercent.x);
            }
            """,
            new ShaderSetting("_RectInAtlas", Vector4.Zero),
            new ShaderSetting("_HorizontalFillPercent", Vector4.One),
            new ShaderSetting("_VerticalFillPercent", Vector4.One),
            new ShaderSetting("_Color", Vector4.One),
            new ShaderSetting("_TintColor", Vector4.One),
            new ShaderSetting("_TintAmount", Vector4.Zero)),

        new("Greyscale",
            """
            vec4 paint()
            {
                vec4 colour = texture(picture, point) * tint;
                return vec4(vec3(dot(colour.rgb, vec3(0.299, 0.587, 0.114))), colour.a);
            }
            """),

        // One flat colour in the outline of the picture, or of the letter.
        new("Recolour",
            """
            vec4 paint()
            {
                return vec4(_Color.rgb, 1.0) * tint.a * (extra.y > 0.0 ? letter() : texture(picture, point).a);
            }
            """,
            new ShaderSetting("_Color", Vector4.One)),
    ];
}
