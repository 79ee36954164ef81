using Silk.NET.OpenGL;

namespace Marrowick.Engine;

/// <summary>All textures on the card. They go when their owners are destroyed or forgotten.</summary>
internal sealed class GlTextures(GL gl)
{
    private readonly List<(WeakReference<Texture> Owner, GlTexture OnCard)> m_All = [];
    private readonly GlTexture m_White = new(gl, new Texture(1, 1, [Colour.White]));

    public void Load(Texture texture) => texture.PutOnCard(Upload);

    public void Use(Texture? texture) => (texture is null ? m_White : texture.PutOnCard(Upload)).Use();

    public void FreeUnused() => m_All.RemoveAll(static entry =>
    {
        if (entry.Owner.TryGetTarget(out var owner) && !owner.IsGone)
            return false;
        entry.OnCard.Free();
        return true;
    });

    public void FreeAll()
    {
        foreach (var (_, onCard) in m_All)
            onCard.Free();
        m_All.Clear();
        m_White.Free();
    }

    private GlTexture Upload(Texture texture)
    {
        var made = new GlTexture(gl, texture);
        m_All.Add((new WeakReference<Texture>(texture), made));
        return made;
    }
}
