using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Frame-by-frame animation, divided into labelled clips. Shared by all of its renderers.</summary>
public abstract class AFlashAnimData : DataAsset
{
    [Authored] private Texture? m_TextureAtlas;
    [Authored] private float m_FrameRate;
    [Authored] private float m_TimePerFrame;
    [Authored] private string[] m_LabelNames = [];
    [Authored] private Label[] m_Labels = [];
    [Authored] private Material? m_WorldMaterial;
    [Authored] private Material? m_UIMaterial;

    public Texture? TextureAtlas { get => m_TextureAtlas; set => m_TextureAtlas = value; }

    /// <summary>Frames per second.</summary>
    public float FrameRate { get => m_FrameRate; set => m_FrameRate = value; }

    /// <summary>Seconds.</summary>
    public float TimePerFrame { get => m_TimePerFrame; set => m_TimePerFrame = value; }

    /// <summary>Sorted in ordinal order for the binary search. Same indices as <see cref="Labels"/>.</summary>
    public string[] LabelNames { get => m_LabelNames; set => m_LabelNames = value; }

    public Label[] Labels { get => m_Labels; set => m_Labels = value; }

    public Material? WorldMaterial { get => m_WorldMaterial; set => m_WorldMaterial = value; }

    public Material? UIMaterial { get => m_UIMaterial; set => m_UIMaterial = value; }

    /// <summary>Frame range of a clip, including the last frame.</summary>
    public record struct Label
    {
        public int startFrame;
        public int endFrame;

        public Label(int startFrame, int endFrame)
        {
            this.startFrame = startFrame;
            this.endFrame = endFrame;
        }
    }
}
