using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>An animation drawn frame by frame, cut into clips by its labels. All that show it share it.</summary>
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

    /// <summary>Frames a second.</summary>
    public float FrameRate { get => m_FrameRate; set => m_FrameRate = value; }

    /// <summary>Seconds.</summary>
    public float TimePerFrame { get => m_TimePerFrame; set => m_TimePerFrame = value; }

    /// <summary>In ordinal order: they are found by halves. Each names the label at the same place.</summary>
    public string[] LabelNames { get => m_LabelNames; set => m_LabelNames = value; }

    public Label[] Labels { get => m_Labels; set => m_Labels = value; }

    public Material? WorldMaterial { get => m_WorldMaterial; set => m_WorldMaterial = value; }

    public Material? UIMaterial { get => m_UIMaterial; set => m_UIMaterial = value; }

    /// <summary>Frames of a clip; the last one belongs to it.</summary>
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
