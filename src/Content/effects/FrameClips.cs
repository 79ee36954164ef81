using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Frame-by-frame animation made of the drawings of one atlas.</summary>
internal sealed class FrameClips(Artwork art, float framesPerSecond)
{
    private readonly List<FrameDraft> m_Frames = [];
    private readonly SortedDictionary<string, AFlashAnimData.Label> m_Labels = new(StringComparer.Ordinal);

    /// <param name="draw">Fills each frame, from back to front.</param>
    public FrameClips Add(string label, int count, Action<FrameDraft> draw)
    {
        m_Labels.Add(label, new AFlashAnimData.Label(m_Frames.Count, m_Frames.Count + count - 1));
        for (var i = 0; i < count; i++)
        {
            var frame = new FrameDraft(art, i / (float)count);
            draw(frame);
            m_Frames.Add(frame);
        }
        return this;
    }

    /// <summary>Adds the animation and its assets to a bundle.</summary>
    public FlashAnimRTData AddTo(BundleDraft bundle, string name)
    {
        var data = new FlashAnimRTData
        {
            Meshes = [.. m_Frames.Select((frame, i) => bundle.Add($"{name}/{i}", frame.ToMesh()))],
        };
        return Finish(data, bundle, name);
    }

    /// <summary>Adds the animation in its form for a canvas.</summary>
    /// <param name="area">Area that the canvas element covers, in drawing pixels.</param>
    public CanvasFlashAnimRTData AddTo(BundleDraft bundle, string name, Rect area)
    {
        var data = new CanvasFlashAnimRTData
        {
            Meshes = [.. m_Frames.Select((frame, i) => bundle.Add($"{name}/{i}", frame.ToCanvasMesh(area)))],
        };
        return Finish(data, bundle, name);
    }

    private T Finish<T>(T data, BundleDraft bundle, string name)
        where T : AFlashAnimData
    {
        var texture = art.Atlas.Textures.Single();
        data.TextureAtlas = texture;
        data.WorldMaterial = data.UIMaterial = bundle.Add($"{name}/material", new Material { Texture = texture });
        data.FrameRate = framesPerSecond;
        data.TimePerFrame = 1 / framesPerSecond;
        data.LabelNames = [.. m_Labels.Keys];
        data.Labels = [.. m_Labels.Values];
        return bundle.Add(name, data);
    }
}
