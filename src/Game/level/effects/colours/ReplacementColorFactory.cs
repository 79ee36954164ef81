/*
 * Recolours world renderers with a replacer chosen by the kind of renderer or, failing that, by
 * what its material offers. The base class asks GetReplacer for it when applying, and m_Replacers
 * keeps it until it is reverted. Replacers that use the replacement shader are also listed in
 * m_ShaderColorReplacers, which Reapply goes through each frame. Both reverting methods are
 * overridden to keep that list in step.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Recolours renderers in the world.</summary>
public sealed class ReplacementColorFactory : AReplacementColorFactory<Renderer>
{
    private static readonly ShaderValue s_TintColor = "_TintColor";

    private readonly List<ShaderColorReplacer> m_ShaderColorReplacers = [];

    /// <summary>Used for materials without a colour. Null to leave those unchanged.</summary>
    public Shader? ReplacementShader { private get; set; }

    /// <summary>
    /// Applies the colours again, since animations may have changed them. Call once per frame, after all animations.
    /// </summary>
    public void Reapply()
    {
        foreach (var replacer in m_ShaderColorReplacers)
            replacer.Reapply(ReplacementColor);
        // Replacers of other kinds are passed over by the cast and are not applied again.
        for (var i = 0; i < m_Replacers.Values.Count; i++)
            (m_Replacers.Values[i] as SpriteColorReplacer)?.Reapply();
    }

    public override void RevertAll()
    {
        base.RevertAll();
        // Otherwise Reapply would go on colouring renderers that have just been restored.
        m_ShaderColorReplacers.Clear();
    }

    protected override ColorReplacer? GetReplacer(Renderer renderer)
    {
        if (renderer == null)
            return null;
        // A second replacer would take the replaced colour for the original one, so the known one
        // has to be reused.
        if (m_Replacers.TryGetValue(renderer, out var known))
            return known;
        var replacer = MakeReplacer(renderer);
        // Null is not remembered, so a renderer that cannot be coloured yet, such as a figure
        // without a skeleton, is tried again at the next request.
        if (replacer is not null)
            m_Replacers.Add(renderer, replacer);
        return replacer;
    }

    protected override ColorReplacer? TryRevert(Renderer renderer)
    {
        var replacer = base.TryRevert(renderer);
        if (replacer is ShaderColorReplacer shaderReplacer)
            m_ShaderColorReplacers.Remove(shaderReplacer);
        return replacer;
    }

    private ColorReplacer? MakeReplacer(Renderer renderer)
    {
        switch (renderer)
        {
            case SpriteRenderer sprite:
                return new SpriteColorReplacer(sprite);
            case WorldLabel text:
                return new TextLabelColorReplacer(text);
            case SkeletonRenderer figure:
                // Gives the figure a chance to create its skeleton, without overwriting one that
                // exists.
                figure.Initialise(overwrite: false);
                return figure.Skeleton is null ? null : new SkeletonColorReplacer(figure);
            // These do not draw anything themselves.
            case Canvas or SortingGroup or SkeletonFrontRenderer:
                return null;
        }
        var frames = renderer.GetComponent<FlashAnimRenderer>();
        // Runs before the material is read below, so that the replacer works on the one present
        // after initialisation.
        if (frames != null)
            frames.Init(forceUpdate: false);
        return MakeReplacerFor(renderer, renderer.OwnMaterial);
    }

    /// <summary>
    /// The first match wins: a material with both colour values has only ShaderValue.Colour
    /// replaced, and the shader is used only if it has neither.
    /// </summary>
    private ColorReplacer? MakeReplacerFor(Renderer renderer, Material material)
    {
        if (material.Has(ShaderValue.Colour))
            return new ColorReplacer(material, ShaderValue.Colour);
        if (material.Has(s_TintColor))
            return new ColorReplacer(material, s_TintColor);
        if (ReplacementShader is not { } shader)
            return null;
        var replacer = new ShaderColorReplacer(renderer, material, shader, ShaderValue.Colour);
        m_ShaderColorReplacers.Add(replacer);
        return replacer;
    }
}
