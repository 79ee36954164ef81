/*
 * Walks down the object tree from the given roots and recolours the parts it knows, storing each
 * former colour in m_OwnColours. Switching off walks the tree again and restores the stored
 * colours. Excluded roots are skipped with everything below them. Reapply works from the stored
 * colours alone, without a walk.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Gives sprites, figures, texts and canvas elements one colour, and later their own again. Each keeps its opacity.
/// Meshes and particles stay as they are.
/// </summary>
public sealed class ReplacementShaderView
{
    [Authored] internal Colour m_ReplacementColor = Colour.White;

    /// <summary>What is darker than the colour already is left alone.</summary>
    [Authored] internal bool m_ExcludesDarker = true;
    [Authored] internal Transform[] m_AlwaysIncludedRoots = [];
    [Authored] internal Transform[] m_AlwaysExcludedRoots = [];

    /// <summary>
    /// A part is listed here exactly while it is switched to the replacement colour.
    /// </summary>
    private readonly Dictionary<Component, Colour> m_OwnColours = [];
    private Transform[] m_CurrentExcludedRoots = [];

    public void SetEnabled(bool enabled, Transform[] includedRoots, Transform[] excludedRoots, bool includingAllRoots)
    {
        m_CurrentExcludedRoots = excludedRoots;
        // With all roots, only the active ones of the scene are used, and both lists of included
        // roots are ignored. Exclusions still apply.
        var roots = includingAllRoots
            ? (Runtime.Scenes.Active?.Roots ?? []).Where(root => root.IsActive).Select(root => root.Transform)
            : includedRoots.Concat(m_AlwaysIncludedRoots);
        foreach (var root in roots)
            SetEnabled(enabled, root);
    }

    /// <summary>What the last request has excluded stays so.</summary>
    public void SetEnabled(bool enabled, Transform root)
    {
        // Applies to switching off as well: a part that was painted earlier but is excluded now
        // keeps the replacement colour.
        if (root == null
            || SceneNodeView.IsChildOf(root, m_CurrentExcludedRoots)
            || SceneNodeView.IsChildOf(root, m_AlwaysExcludedRoots))
            return;
        foreach (var part in root.SceneObject.Components)
            Switch(enabled, part);
        foreach (var child in root.SceneObject.Children)
            SetEnabled(enabled, child.Transform);
    }

    /// <summary>Clips keep writing the colours of sprites.</summary>
    public void Reapply()
    {
        foreach (var (part, own) in m_OwnColours)
        {
            // Starts from the stored colour, so the opacity is the one from the time of switching
            // on, not what a clip has written since.
            if (Live.Exists(part as SpriteRenderer))
                Paint(part, Replacing(own));
        }
    }

    private static Colour? ColourOf(Component part) => part switch
    {
        SpriteRenderer sprite => sprite.Colour,
        SkeletonRenderer figure => figure.Colour,
        WorldLabel text => text.Colour,
        CanvasElement element => element.Tint,
        _ => null,
    };

    /// <summary>
    /// The result exists only because a switch expression needs a value; callers ignore it.
    /// </summary>
    private static Colour? Paint(Component part, Colour colour) => part switch
    {
        SpriteRenderer sprite => sprite.Colour = colour,
        SkeletonRenderer figure => figure.Colour = colour,
        WorldLabel text => text.Colour = colour,
        CanvasElement element => element.Tint = colour,
        _ => null,
    };

    private void Switch(bool enabled, Component part)
    {
        // TryAdd comes last, so that excluded parts are not recorded. It also fails for a part
        // that is already painted, which keeps a repeated request from storing the replacement as
        // the part's own colour.
        if (enabled && ColourOf(part) is { } own && !IsExcluded(own) && m_OwnColours.TryAdd(part, own))
            Paint(part, Replacing(own));
        else if (!enabled && m_OwnColours.Remove(part, out var former))
            Paint(part, former);
    }

    /// <summary>
    /// All three channels must be darker. With white as the replacement, mid grey is left alone,
    /// but pure red is painted, because its red channel is equal.
    /// </summary>
    private bool IsExcluded(Colour own) =>
        m_ExcludesDarker
        && own.R < m_ReplacementColor.R && own.G < m_ReplacementColor.G && own.B < m_ReplacementColor.B;

    private Colour Replacing(Colour own) =>
        new(m_ReplacementColor.R, m_ReplacementColor.G, m_ReplacementColor.B, own.A);
}
