using Silk.NET.OpenGL;

namespace Marrowick.Engine;

/// <summary>All textures on the card. They go when their owners are destroyed, forgotten or taken off it.</summary>
internal sealed class GlTextures(GL gl)
{
    private readonly List<(WeakReference<Texture> Owner, GlTexture OnCard)> m_All = [];

    public void Load(Texture texture) => Find(texture);

    /// <summary>Before anything is drawn: making a small copy draws too.</summary>
    public void Prepare(ReadOnlySpan<DrawRun> runs)
    {
        foreach (ref readonly var run in runs)
        {
            if (run.Texture is { } texture)
                Find(texture).Prepare(run.Copy);
        }
    }

    public void Use(in DrawRun run)
    {
        if (run.Texture is { } texture)
            Find(texture).Use(run.Copy);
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
        foreach (var (_, onCard) in m_All)
            onCard.Free();
        m_All.Clear();
    }

    private GlTexture Find(Texture texture)
    {
        if (texture.OnCard is { } known)
            return known;
        var made = new GlTexture(gl, texture);
        m_All.Add((new WeakReference<Texture>(texture), made));
        texture.PutOnCard(made);
        return made;
    }
}
