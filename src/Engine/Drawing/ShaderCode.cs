using System.Collections.Immutable;
using System.Numerics;

namespace Marrowick.Engine;

/// <summary>
/// What makes one shader different from the others. A new one is a new entry in <see cref="All"/>.
/// </summary>
/// <param name="Paint">
/// GLSL of a function <c>vec4 paint()</c> that gives the colour of a pixel, multiplied with its alpha. It can read
/// <c>picture</c>, the <c>point</c> of it, the <c>tint</c> and <c>extra</c> of the vertices, <c>viewSize</c>, the
/// pixels that the camera fills, and the shader's own values by their names. The tint is multiplied with its alpha, and
/// with <c>_Color</c> where the shader has that.
/// </param>
/// <param name="Values">With what they are as long as nobody sets them.</param>
internal sealed record ShaderCode(string Name, string Paint, params ImmutableArray<ShaderSetting> Values)
{
    /// <summary>
    /// The name of another texture that it reads, with <c>textureLod</c>. Clear as long as nobody sets it.
    /// </summary>
    public string? SecondTexture { get; init; }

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
                return vec4(_GreyTint.rgb * dot(colour.rgb, vec3(0.299, 0.587, 0.114)), colour.a);
            }
            """,
            new ShaderSetting("_GreyTint", Vector4.One)),

        // One flat colour in the outline of the picture, or of the letter.
        new("Recolour",
            """
            vec4 paint()
            {
                return vec4(_Color.rgb, 1.0) * tint.a * (extra.y > 0.0 ? letter() : texture(picture, point).a);
            }
            """,
            new ShaderSetting("_Color", Vector4.One)),

        // The plain way, under the name by which others look for a shader that can colour a figure.
        new("Skeleton/Tint",
            "vec4 paint() { return texture(picture, point) * tint; }",
            new ShaderSetting("_Color", Vector4.One)),

        // A figure that can step back: the darker its colour, the more it turns to a pale lilac grey. Contours stay.
        new("Spine/Skeleton Tint",
            """
            vec4 paint()
            {
                vec4 colour = texture(picture, point);
                float light = tint.a > 0.0 ? max(tint.r, max(tint.g, tint.b)) / tint.a : 1.0;
                float grey = dot(colour.rgb, vec3(0.299, 0.587, 0.114)) / max(colour.a, 0.001);
                float strength = clamp(2.0 - 2.0 * light, 0.0, 1.0) * (0.1 + 0.48 * smoothstep(0.18, 0.45, grey));
                colour.rgb = mix(colour.rgb, vec3(0.6, 0.58, 0.72) * colour.a, strength);
                return colour * tint.a;
            }
            """,
            new ShaderSetting("_Color", Vector4.One)),

        // Grey without black and white: it looks far away, or not to be had yet.
        new("Greyscale Range",
            """
            vec4 paint()
            {
                vec4 colour = texture(picture, point) * tint;
                float grey = dot(colour.rgb, vec3(0.299, 0.587, 0.114));
                grey = colour.a * _DarkestGrey.x + grey * (_BrightestGrey.x - _DarkestGrey.x);
                return vec4(_GreyTint.rgb * grey, colour.a);
            }
            """,
            new ShaderSetting("_GreyTint", Vector4.One),
            new ShaderSetting("_DarkestGrey", new Vector4(0.3f, 0, 0, 0)),
            new ShaderSetting("_BrightestGrey", new Vector4(0.7f, 0, 0, 0))),

        // Soft bands that run up the screen as the offset grows. One turn of it is the way from band to band.
        new("Vertical Scroll Mask",
            """
            vec4 paint()
            {
                float height = gl_FragCoord.y / viewSize.y * _MaskBands.x - _GlobalMaskVerticalOffset.x;
                return texture(picture, point) * tint * (0.5 - 0.5 * cos(6.2831853 * height));
            }
            """,
            new ShaderSetting("_Color", Vector4.One),
            new ShaderSetting("_MaskBands", new Vector4(3, 0, 0, 0)),
            new ShaderSetting("_GlobalMaskVerticalOffset", Vector4.Zero)),

        // For the picture of a camera: colours it from the middle to the corners.
        new("Vignette",
            """
            vec4 paint()
            {
                vec4 over = covering(mix(_InnerColor, _OuterColor, smoothstep(0.4, 1.4, length(point * 2.0 - 1.0))));
                return over + texture(picture, point) * tint * (1.0 - over.a);
            }
            """,
            new ShaderSetting("_InnerColor", Vector4.Zero),
            new ShaderSetting("_OuterColor", Vector4.Zero)),

        // Narrower, and in the shape of a sprite, which is not seen itself.
        new("Sprites/Vignette",
            """
            vec4 paint()
            {
                vec4 area = _RectInAtlas.z > 0.0 ? _RectInAtlas : vec4(0.0, 0.0, pictureSize);
                vec2 place = (point * pictureSize - area.xy) / area.zw * 2.0 - 1.0;
                return covering(mix(_InnerColor, _OuterColor, smoothstep(0.75, 1.45, length(place)))) * tint.a;
            }
            """,
            new ShaderSetting("_RectInAtlas", Vector4.Zero),
            new ShaderSetting("_InnerColor", Vector4.Zero),
            new ShaderSetting("_OuterColor", Vector4.Zero)),

        // A strip that runs by, such as a reel. x and y move the texture; z and w are the way between two of the points
        // that it mixes.
        new("Vertical Blur",
            """
            vec4 paint()
            {
                vec2 middle = point + _UVAndBlurOffset.xy;
                vec4 mean = vec4(0.0);
                for (int i = -4; i <= 4; i++)
                    mean += texture(picture, middle + _UVAndBlurOffset.zw * float(i)) / 9.0;
                return mix(texture(picture, middle), mean, clamp(_BlurStrength.x, 0.0, 1.0)) * tint;
            }
            """,
            new ShaderSetting("_Color", Vector4.One),
            new ShaderSetting("_UVAndBlurOffset", Vector4.Zero),
            new ShaderSetting("_BlurStrength", Vector4.Zero)),

        // For the picture of a camera: another one lies over it, up to a height in shares of the picture.
        new("Screen Split",
            """
            vec4 paint()
            {
                float shown = clamp((_HeightY.x - point.y) / fwidth(point.y) + 0.5, 0.0, 1.0);
                vec4 over = textureLod(_SplatScreenTex, point, 0.0) * shown;
                return over + texture(picture, point) * tint * (1.0 - over.a);
            }
            """,
            new ShaderSetting("_HeightY", new Vector4(1.5f, 0, 0, 0)))
        {
            SecondTexture = "_SplatScreenTex",
        },
    ];
}
