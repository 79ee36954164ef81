using Silk.NET.OpenGL;

namespace Marrowick.Engine;

/// <summary>
/// All textures on the graphics card. They are freed when their owners are destroyed, garbage collected or taken off
/// the card.
/// </summary>
internal sealed class GlTextures(GL gl, GlFramebuffers framebuffers)
{
    /// <summary>
    /// In pixels. Textures below this size, such as guests and icons, are kept for long: several places use them, and a
    /// level must not wait for them.
    /// </summary>
    private const int LargestKept = 2_700_000;

    /// <summary>
    /// Number of places after which a texture that none of them has loaded or shown is freed, whatever its size.
    /// </summary>
    private const int LongestIdle = 4;

    private readonly List<(WeakReference<Texture> Owner, GlTexture OnCard)> m_All = [];

    /// <summary>A texture of which only some rows have been uploaded.</summary>
    private Upload? m_Partial;

    /// <summary>Used when a shader's second texture is not set.</summary>
    private readonly Texture m_Clear = new(1, 1);

    /// <summary>Incremented each time the player goes to another place, such as a restaurant or the town.</summary>
    private int m_Place;

    /// <summary>True until the player has left the first screen.</summary>
    public bool IsAtFirstPlace => m_Place == 0;

    /// <summary>A texture of an earlier place counts as shown in this one, and is kept for the next.</summary>
    public void Load(Texture texture)
    {
        var onCard = Find(texture);
        if (onCard.FirstPlace < m_Place)
            onCard.LastPlace = m_Place;
    }

    /// <summary>Continues an upload for some time, or begins it.</summary>
    /// <returns>Whether the texture is complete.</returns>
    public bool LoadPart(Texture texture, double seconds)
    {
        if (texture.OnCard is not null)
            return true;
        if (m_Partial is not { } begun || begun.Texture != texture)
        {
            DropPartial();
            m_Partial = begun = Begin(texture);
        }
        var start = Runtime.Clock.RealTime;
        while (begun.Steps.MoveNext())
        {
            if (Runtime.Clock.RealTime - start > seconds)
                return false;
        }
        End(begun);
        return true;
    }

    /// <summary>
    /// Creates the mipmaps for these draw calls. Must run before drawing, since it changes the render target.
    /// </summary>
    public void Prepare(ReadOnlySpan<DrawRun> runs)
    {
        foreach (ref readonly var run in runs)
        {
            if (run.Texture is { } texture)
                Find(texture).Prepare(run.Copy);
            if (run.Material is { TakesSecondTexture: true } material)
                Find(SecondOf(material));
        }
    }

    /// <inheritdoc cref="GlTexture.Prepare"/>
    public void PrepareAll(int copy)
    {
        FreeUnused();
        foreach (var (_, onCard) in m_All)
            onCard.Prepare(copy);
    }

    public void Use(in DrawRun run)
    {
        if (run.Texture is { } texture)
        {
            var onCard = Find(texture);
            onCard.LastPlace = m_Place;
            onCard.Use(run.Copy);
        }
        if (run.Material is not { TakesSecondTexture: true } material)
            return;
        gl.ActiveTexture(GlProgram.SecondUnit);
        Find(SecondOf(material)).Use(0);
        gl.ActiveTexture(TextureUnit.Texture0);
    }

    /// <summary>
    /// Frees large textures. Kept are those that this place has shown and an earlier one had loaded, since the next
    /// will probably show them, too, and those not shown yet, which were loaded for the next place. Also frees textures
    /// that have not been used for long.
    /// </summary>
    /// <param name="keepsUnshown">False when nothing has been loaded for the next place.</param>
    public void LeavePlace(bool keepsUnshown)
    {
        foreach (var (owner, onCard) in m_All)
        {
            var (isNew, wasShown) = (onCard.FirstPlace == m_Place, onCard.LastPlace == m_Place);
            var isIdle = m_Place - Math.Max(onCard.FirstPlace, onCard.LastPlace) >= LongestIdle;
            var isOfThisPlace = m_Place > 0 && (isNew == wasShown || isNew && !keepsUnshown);
            if ((isIdle || isOfThisPlace) && owner.TryGetTarget(out var texture)
                && (isIdle || texture.Width * texture.Height > LargestKept))
                texture.TakeOffCard();
        }
        m_Place++;
    }

    public void FreeUnused() => m_All.RemoveAll(static entry =>
    {
        if (entry.Owner.TryGetTarget(out var owner) && !owner.IsGone && owner.OnCard == entry.OnCard)
            return false;
        entry.OnCard.Free();
        return true;
    });

    public void FreeAll()
    {
        DropPartial();
        foreach (var (_, onCard) in m_All)
            onCard.Free();
        m_All.Clear();
    }

    private Texture SecondOf(Material material) =>
        material.SecondTexture != null ? material.SecondTexture : m_Clear;

    private GlTexture Find(Texture texture)
    {
        if (texture.OnCard is { } known)
            return known;
        var upload = m_Partial is { } begun && begun.Texture == texture ? begun : Begin(texture);
        while (upload.Steps.MoveNext())
        {
        }
        End(upload);
        return upload.OnCard;
    }

    private Upload Begin(Texture texture)
    {
        var made = new GlTexture(gl, framebuffers, texture) { FirstPlace = m_Place };
        return new Upload(texture, made, texture.Upload(made));
    }

    private void End(Upload upload)
    {
        upload.Steps.Dispose();
        m_All.Add((new WeakReference<Texture>(upload.Texture), upload.OnCard));
        if (m_Partial?.Texture == upload.Texture)
            m_Partial = null;
    }

    private void DropPartial()
    {
        if (m_Partial is not { } begun)
            return;
        begun.Steps.Dispose();
        begun.OnCard.Free();
        m_Partial = null;
    }

    /// <param name="Steps">Uploads some rows at each step.</param>
    private sealed record Upload(Texture Texture, GlTexture OnCard, IEnumerator<int> Steps);
}
