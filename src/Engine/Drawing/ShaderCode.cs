using System.Collections.Immutable;
using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Definition of a shader. Add new ones to <see cref="All"/>.</summary>
/// <param name="Paint">
/// GLSL function <c>vec4 paint()</c> that returns the colour of a pixel, premultiplied with alpha. It can use
/// <c>picture</c> (the texture), <c>point</c> (the texture coordinate), the <c>tint</c> and <c>extra</c> of the
/// vertices, <c>viewSize</c> in pixels, and the parameters by name. The tint is premultiplied, and includes
/// <c>_Color</c> if the shader has that parameter.
/// </param>
/// <param name="Values">Parameters with their default values.</param>
internal sealed record ShaderCode(string Name, string Paint, params ImmutableArray<ShaderSetting> Values)
{
    /// <summary>
    /// Name of a second texture, which the shader reads with <c>textureLod</c>. Transparent by default.
    /// </summary>
    public string? SecondTexture { get; init; }

    public static readonly ImmutableArray<ShaderCode> All =
    [
        // The default shader for sprites, canvases, meshes and skeletons. Without a graphics card a simple product is
        // much faster than anything else.
        new("Plain",
            "vec4 paint() { return texture(picture, point) * tint; }",
            new ShaderSetting("_Color", Vector4.One)),

        // Outlines and shadows are drawn as bolder letters. Their parameters are read by the text, not by the shader.
        new("Text",
            "vec4 paint() { return tint * letter(); }",
            new ShaderSetting("_Color", Vector4.One),
            new ShaderSetting("_OutlineColor", Vector4.Zero),
            new ShaderSetting("_OutlineWidth", Vector4.Zero),
            new ShaderSetting("_ShadowColor", Vector4.Zero),
            new ShaderSetting("_ShadowOffset", Vector4.Zero)),

        // Shows the texture from the left and bottom up to a fraction of its width and height. With a _TintReach of 0 it
        // keeps its colour, and the tint is left to other pictures.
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
                colour.rgb = mix(colour.rgb, _TintColor.rgb * colour.a, _TintAmount.x * _TintReach.x);
                return colour * filled(share.x, _HorizontalFillPercent.x) * filled(share.y, _VerticalFillPercent.x);
            }
            """,
            new ShaderSetting("_RectInAtlas", Vector4.Zero),
            new ShaderSetting("_HorizontalFillPercent", Vector4.One),
            new ShaderSetting("_VerticalFillPercent", Vector4.One),
            new ShaderSetting("_Color", Vector4.One),
            new ShaderSetting("_TintColor", Vector4.One),
            new ShaderSetting("_TintReach", Vector4.One),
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

        // Fills the outline of the texture or letter with one flat colour.
        new("Recolour",
            """
            vec4 paint()
            {
                return vec4(_Color.rgb, 1.0) * tint.a * (extra.y > 0.0 ? letter() : texture(picture, point).a);
            }
            """,
            new ShaderSetting("_Color", Vector4.One)),

        // The default shader under another name, by which game code finds shaders that can tint a skeleton.
        new("Skeleton/Tint",
            "vec4 paint() { return texture(picture, point) * tint; }",
            new ShaderSetting("_Color", Vector4.One)),

        // Makes a figure recede: the darker its colour, the more it is shaded with lilac. Skin and hair stay warm.
        new("Spine/Skeleton Tint",
            """
            vec4 paint()
            {
                vec4 colour = texture(picture, point);
                float light = tint.a > 0.0 ? max(tint.r, max(tint.g, tint.b)) / tint.a : 1.0;
                colour.rgb *= mix(vec3(1.0), vec3(0.76, 0.74, 0.84), clamp(2.0 - 2.0 * light, 0.0, 1.0));
                return colour * tint.a;
            }
            """,
            new ShaderSetting("_Color", Vector4.One)),

        // Greyscale with reduced contrast, for things that are far away or locked.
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

        // Prints the texture in shades between two colours, with more contrast than it has, and with a share of its own
        // colours.
        new("Duotone",
            """
            vec4 paint()
            {
                vec4 colour = texture(picture, point) * tint;
                float grey = dot(colour.rgb, vec3(0.299, 0.587, 0.114)) / max(colour.a, 0.001);
                vec3 print = mix(_DarkColor.rgb, _LightColor.rgb, clamp(grey * 1.5 - 0.3, 0.0, 1.0)) * colour.a;
                return vec4(mix(print, colour.rgb, _OwnColours.x), colour.a);
            }
            """,
            new ShaderSetting("_DarkColor", new Vector4(0, 0, 0, 1)),
            new ShaderSetting("_LightColor", Vector4.One),
            new ShaderSetting("_OwnColours", Vector4.Zero)),

        // Soft bands that move up the screen as the offset grows. An offset of 1 moves them by one band.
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

        // Full-screen effect that colours the picture from the centre to the corners.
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

        // A narrower vignette in the shape of a sprite, which itself is not shown.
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

        // Motion blur for a moving strip, such as the reel of a slot machine. x and y offset the texture; z and w are
        // the distance between two samples.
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

        // Full-screen effect that shows another picture up to a height, given as a fraction.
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
