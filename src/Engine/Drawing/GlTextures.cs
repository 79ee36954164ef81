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

    /// <summary>
    /// Number of pictures after which the full size of a texture is freed, when they have only shown its mipmaps.
    /// </summary>
    private const int LongestUnused = 150;

    /// <summary>Seconds of each frame in which the full size of textures is uploaded again.</summary>
    private const double LongestUpload = 0.008;

    private readonly List<(WeakReference<Texture> Owner, GlTexture OnCard)> m_All = [];

    /// <summary>Reduced textures whose full size is needed again.</summary>
    private readonly Queue<Texture> m_Reduced = new();

    /// <summary>A texture of which only some rows have been uploaded.</summary>
    private Upload? m_Partial;

    /// <summary>Used when a shader's second texture is not set.</summary>
    private readonly Texture m_Clear = new(1, 1);

    /// <summary>Incremented each time the player goes to another place, such as a restaurant or the town.</summary>
    private int m_Place;

    /// <summary>True after everything was prepared for a shift, whose frames must not wait for uploads.</summary>
    private bool m_IsPrepared;

    private int m_Pictures;

    /// <summary>True until the player has left the first screen.</summary>
    public bool IsAtFirstPlace => m_Place == 0;

    /// <summary>Called before each picture.</summary>
    public void Begin()
    {
        FreeUnused();
        if (++m_Pictures % LongestUnused == 0 && m_Place > 0 && !m_IsPrepared)
            Reduce();
        if (m_Reduced.TryPeek(out var next) && (next.IsGone || next.OnCard is null || LoadPart(next, LongestUpload)))
            m_Reduced.Dequeue();
    }

    /// <summary>
    /// Uploads the texture in its full size. One of an earlier place counts as shown in this one, and is kept for the
    /// next.
    /// </summary>
    public void Load(Texture texture)
    {
        if (texture.OnCard is { IsReduced: true })
            UploadNow(texture);
        var onCard = Find(texture);
        if (onCard.FirstPlace < m_Place)
            onCard.LastPlace = m_Place;
    }

    /// <summary>Continues an upload for some time, or begins it.</summary>
    /// <returns>Whether the texture is complete.</returns>
    public bool LoadPart(Texture texture, double seconds)
    {
        if (texture.OnCard is { IsReduced: false })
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
        m_IsPrepared = true;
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
            if (run.Copy == 0 && onCard.IsReduced && !m_Reduced.Contains(texture))
                m_Reduced.Enqueue(texture);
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
        m_Pictures = 0;
        m_IsPrepared = false;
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

    private GlTexture Find(Texture texture) => texture.OnCard ?? UploadNow(texture);

    private GlTexture UploadNow(Texture texture)
    {
        var upload = m_Partial is { } begun && begun.Texture == texture ? begun : Begin(texture);
        while (upload.Steps.MoveNext())
        {
        }
        End(upload);
        return upload.OnCard;
    }

    private Upload Begin(Texture texture)
    {
        var reduced = texture.OnCard;
        var made = new GlTexture(gl, framebuffers, texture) { FirstPlace = reduced?.FirstPlace ?? m_Place };
        return new Upload(texture, made, texture.Upload(made), reduced);
    }

    private void End(Upload upload)
    {
        upload.Steps.Dispose();
        // Otherwise it was changed in the meantime.
        if (upload.Reduced is { } reduced && upload.Texture.CanReturn)
            upload.OnCard.TakeMipmaps(reduced);
        m_All.Add((new WeakReference<Texture>(upload.Texture), upload.OnCard));
        if (m_Partial?.Texture == upload.Texture)
            m_Partial = null;
    }

    /// <summary>
    /// Frees the full size of textures that only small objects show, such as people in town, and what only the title
    /// has shown.
    /// </summary>
    private void Reduce()
    {
        foreach (var (owner, onCard) in m_All)
        {
            if (!owner.TryGetTarget(out var texture) || !texture.CanReturn)
                continue;
            if (onCard.LastPlace == 0 && texture.Width * texture.Height > LargestKept)
                texture.TakeOffCard();
            else
                onCard.Reduce();
        }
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
    /// <param name="Reduced">Reduced texture that is drawn until the upload is complete.</param>
    private sealed record Upload(Texture Texture, GlTexture OnCard, IEnumerator<int> Steps, GlTexture? Reduced);
}
